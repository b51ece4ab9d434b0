import type { RecipeRecord } from '../../common/records';
import { PromiseComponent } from '../core/PromiseComponent';
import { translate } from '../core/translation';
import { PictureList } from '../ui/PictureList';
import { RecipesListElement } from './RecipesListElement';
import { recipeFilters } from './recipeFilters';
import { type RecipesProps, withRecipesHoc } from './withRecipesHoc';

/** What one may cook */
class RecipesScreen extends PromiseComponent<RecipesProps> {
  componentDidMount() {
    const { recipeSource, hideDefaultRecipes, recipes } = this.getNavigationParams();
    this.props.hocInit(recipeSource, hideDefaultRecipes, recipes);
  }

  startRecipe = (recipe: RecipeRecord, galleryCompetitionId: string, galleryId: string) =>
    this.props.navigation.navigate('StartRecipe', { recipe, galleryCompetitionId, galleryId });

  render() {
    const { navigation, userState, hocState, hocFilter } = this.props;
    const { title, image, galleryCompetitionId, galleryId } = this.getNavigationParams();
    const color = userState.getColor();
    const row = { color: color.colorCode, galleryCompetitionId, galleryId, startRecipe: this.startRecipe };
    return (
      <PictureList
        title={title}
        image={image}
        color={color}
        goBack={navigation.goBack}
        view={{
          ionicon: 'funnel-outline',
          label: translate('FILTER_RECIPES_DESC'),
          name: translate(recipeFilters[hocState.sort].text),
          next: hocFilter,
        }}
        data={hocState.recipes}
        renderItem={(recipe) => <RecipesListElement {...row} recipe={recipe} />}
      />
    );
  }
}

export const Recipes = withRecipesHoc(RecipesScreen);
