/*
 * Gives a screen the recipes of one source and lets it step through the filters. The list is empty
 * until the screen calls `hocInit`; after that each `hocFilter` moves one filter on and shows what
 * it leaves.
 */
import type { ComponentType } from 'react';
import type { RecipeRecord } from '../../common/records';
import { Logger } from '../core/Logger';
import { PromiseComponent } from '../core/PromiseComponent';
import type { ScreenProps } from '../navigation/routes';
import { type UserContextValue, withUseUser } from '../state/UserContext';
import { loadRecipes } from './loadRecipes';
import { filterRecipes, nextFilter, type RecipeFilter } from './recipeFilters';

type ContainerProps = ScreenProps<'Recipes'> & { userState: Pick<UserContextValue, 'getColor'> };
type State = { recipes: RecipeRecord[]; sort: RecipeFilter };

export type RecipesProps = ContainerProps & {
  hocState: State;
  hocInit(recipeSource: string, hideDefaultRecipes: boolean, recipes: RecipeRecord[]): void;
  hocFilter(): void;
};

/** The recipes of a tile, narrowed by what the member eats */
export function withRecipesHoc(Screen: ComponentType<RecipesProps>) {
  class RecipesContainer extends PromiseComponent<ContainerProps, State> {
    state: State = { recipes: [], sort: 'ALL' };
    /**
     * The whole list, which the screen doesn't get. Filtering what is shown instead would lose
     * recipes for good: after a narrow filter, a wider one couldn't bring them back.
     */
    private loaded: RecipeRecord[] = [];

    init = (recipeSource: string, hideDefaultRecipes: boolean, recipes: RecipeRecord[]) => {
      Logger.logEvent('recipes_called', { recipeSource });
      this.loaded = loadRecipes(recipeSource, hideDefaultRecipes, recipes);
      this.setState({ recipes: this.loaded });
    };

    filter = () => {
      const sort = nextFilter(this.state.sort);
      // Both change in one step, so the filter shown fits the list.
      this.setState({ sort, recipes: filterRecipes(this.loaded, sort) });
    };

    render() {
      return <Screen {...this.props} hocState={this.state} hocInit={this.init} hocFilter={this.filter} />;
    }
  }
  return withUseUser(RecipesContainer, ({ getColor }) => ({ getColor }));
}
