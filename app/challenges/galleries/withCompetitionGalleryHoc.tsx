import type { ComponentType } from 'react';
import type { GalleryViewOptions, UserRecord } from '../../../common/records';
import type { GalleryPicture } from '../../backend/CompetitionDatabase';
import { CompetitionService } from '../../backend/CompetitionService';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import type { ColorPair } from '../../core/SharedConstants';
import type { ScreenProps } from '../../navigation/routes';
import { withUseUser } from '../../state/UserContext';
import { Gallery, type GalleryFilter } from './Gallery';

type ContainerProps = ScreenProps<'CompetitionGallery'> & {
  userState: { userId: string; teams: UserRecord['teams']; color: ColorPair };
};

type State = {
  loading: boolean;
  /** Why it couldn't be read */
  failure?: unknown;
  selectedFilter: GalleryFilter;
  /** As many as are shown */
  filteredPictures: GalleryPicture[];
  hasMore: boolean;
  galleryViewOptions?: GalleryViewOptions | null;
};

export type CompetitionGalleryProps = ContainerProps & {
  hocState: State;
  /** Reads the gallery anew, and keeps the filter. */
  hocLoadCompetitionGalleryData(): Promise<void>;
  hocApplyFilter(filter: GalleryFilter): Promise<void>;
  hocLoadMore(): Promise<void>;
};

const STEP = 15;

/** The pictures of one of a challenge's galleries */
export function withCompetitionGalleryHoc(Screen: ComponentType<CompetitionGalleryProps>) {
  class CompetitionGalleryContainer extends PromiseComponent<ContainerProps, State> {
    state: State = {
      loading: true,
      selectedFilter: 'ALL',
      filteredPictures: [],
      hasMore: false,
      galleryViewOptions: this.getNavigationParams().galleryViewOptions,
    };
    private readonly challenges = new CompetitionService();
    private gallery = this.newGallery();
    private limit = STEP;

    componentDidMount() {
      this.loadCompetitionGalleryData();
      if (!this.state.galleryViewOptions) this.loadViewOptions().catch(Logger.logError);
    }

    private newGallery() {
      const { competitionId, galleryId } = this.getNavigationParams();
      const { userId, teams } = this.props.userState;
      return new Gallery({
        userId,
        teamIds: Object.keys(teams ?? {}),
        read: async (count, before) =>
          competitionId ? this.challenges.fetchCompetitionGalleryDataById(competitionId, galleryId, count, before) : [],
      });
    }

    private async loadViewOptions() {
      const { competitionId, galleryId } = this.getNavigationParams();
      if (!competitionId) return;
      const options = await this.challenges.fetchCompetitionGalleryViewOptions(competitionId, galleryId);
      await this.promisedSetState({ galleryViewOptions: options });
    }

    loadCompetitionGalleryData = async () => {
      this.gallery = this.newGallery();
      this.limit = STEP;
      await this.promisedSetState({ loading: true, failure: undefined });
      await this.show();
    };

    applyFilter = async (selectedFilter: GalleryFilter) => {
      if (selectedFilter === this.state.selectedFilter) return;
      // The button answers at once, although more may have to be read.
      await this.promisedSetState({ selectedFilter, loading: true });
      await this.show();
    };

    loadMore = () => {
      this.limit += STEP;
      return this.show();
    };

    private async show() {
      const { gallery } = this;
      const { selectedFilter } = this.state;
      const isWanted = () => gallery === this.gallery && selectedFilter === this.state.selectedFilter;
      try {
        const { pictures, hasMore } = await gallery.show(selectedFilter, this.limit);
        if (isWanted()) await this.promisedSetState({ filteredPictures: pictures, hasMore, loading: false });
      } catch (failure) {
        Logger.logError(failure);
        if (isWanted()) await this.promisedSetState({ failure, loading: false });
      }
    }

    render() {
      return (
        <Screen
          {...this.props}
          hocState={this.state}
          hocLoadCompetitionGalleryData={this.loadCompetitionGalleryData}
          hocApplyFilter={this.applyFilter}
          hocLoadMore={this.loadMore}
        />
      );
    }
  }
  return withUseUser(CompetitionGalleryContainer, (user) => ({
    userId: user.state.user.Id,
    teams: user.state.user.teams,
    color: user.getColor(),
  }));
}
