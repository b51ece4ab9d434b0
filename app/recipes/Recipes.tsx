import { Animated, StyleSheet, View } from 'react-native';
import type { RecipeRecord } from '../../common/records';
import { PlatformConstants } from '../core/PlatformConstants';
import { PromiseComponent } from '../core/PromiseComponent';
import { translate } from '../core/translation';
import { type HeaderMotion, PicturePage } from '../ui/PicturePage';
import { Text } from '../ui/Text';
import { RecipesListElement } from './RecipesListElement';
import { recipeFilters } from './recipeFilters';
import { type RecipesProps, withRecipesHoc } from './withRecipesHoc';

const motion: HeaderMotion = {
  picture: {
    height: 300,
    shift: { offsets: [0, 320], values: [0, -260] },
    scale: { offsets: [-360, 0], values: [3, 1] },
  },
  title: { offsets: [-200, 0, 200], values: [200, 0, -200], fontSize: 26, lineHeight: 32, bottom: 248 },
  bar: { offsets: [0, 160, 180], values: [0, 0, 1] },
};

/** What one may cook */
class RecipesScreen extends PromiseComponent<RecipesProps> {
  componentDidMount() {
    const { recipeSource, hideDefaultRecipes, recipes } = this.getNavigationParams();
    this.props.hocInit(recipeSource, hideDefaultRecipes, recipes);
  }

  startRecipe = (recipe: RecipeRecord, galleryCompetitionId: string, galleryId: string) =>
    this.props.navigation.navigate('StartRecipe', { recipe, galleryCompetitionId, galleryId });

  render() {
    const { navigation, useUser, hocState, hocFilter } = this.props;
    const { title, image, galleryCompetitionId, galleryId } = this.getNavigationParams();
    const color = useUser.getColor();
    const filter = translate(recipeFilters[hocState.sort].text);
    const row = { color: color.colorCode, galleryCompetitionId, galleryId, startRecipe: this.startRecipe };
    return (
      <PicturePage
        title={title}
        image={image}
        color={color}
        motion={motion}
        goBack={navigation.goBack}
        action={{
          ionicon: 'funnel-outline',
          label: `${translate('FILTER_RECIPES_DESC')} ${filter}`,
          onPress: hocFilter,
          children: (
            <View style={styles.filter}>
              <Text style={styles.filterBy}>{translate('FILTER_RECIPES_DESC')}</Text>
              <Text style={styles.filterName}>{filter}</Text>
            </View>
          ),
        }}
      >
        {(scrolling) => (
          <Animated.FlatList
            data={hocState.recipes}
            keyExtractor={(_recipe, place) => `${place}`}
            renderItem={({ item }) => <RecipesListElement {...row} recipe={item} />}
            windowSize={20}
            {...scrolling}
            contentContainerStyle={styles.list}
          />
        )}
      </PicturePage>
    );
  }
}

const styles = StyleSheet.create({
  list: { paddingTop: 255, paddingBottom: PlatformConstants.BOTTOM_PADDING },
  filter: {
    alignItems: 'flex-end',
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 8,
    backgroundColor: 'rgba(0,0,0,0.4)',
  },
  filterBy: { color: '#ffffff', fontSize: 12, lineHeight: 16 },
  filterName: { color: '#ffffff', fontFamily: PlatformConstants.FONT_TITLE, fontSize: 14, lineHeight: 18 },
});

export const Recipes = withRecipesHoc(RecipesScreen);
