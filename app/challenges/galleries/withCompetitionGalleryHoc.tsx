import type { ComponentType } from 'react';
import type { GalleryViewOptions, UserRecord } from '../../../common/records';
import type { GalleryPicture } from '../../backend/CompetitionDatabase';
import { CompetitionService } from '../../backend/CompetitionService';
import { isConnectionFailure } from '../../backend/noConnection';
import { whenReachable } from '../../backend/whenReachable';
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

/** By member and gallery: the newest pictures that they saw since the app started, for where there is no network */
const lastSeen = new Map<string, GalleryPicture[]>();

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
    private stopWaiting?: () => void;

    componentDidMount() {
      this.loadCompetitionGalleryData();
      if (!this.state.galleryViewOptions) this.loadViewOptions().catch(Logger.logError);
    }

    componentWillUnmount() {
      this.stopWaiting?.();
    }

    private newGallery() {
      const { userId, teams } = this.props.userState;
      return new Gallery({ userId, teamIds: Object.keys(teams ?? {}), read: (...page) => this.read(...page) });
    }

    /** Without a network, what the member has seen before stays, and the rest comes as soon as there is one again. */
    private async read(count: number, before?: GalleryPicture) {
      const { competitionId, galleryId } = this.getNavigationParams();
      if (!competitionId) return [];
      const place = [this.props.userState.userId, competitionId, galleryId].join('/');
      try {
        const pictures = await this.challenges.fetchCompetitionGalleryDataById(competitionId, galleryId, count, before);
        if (!before) lastSeen.set(place, pictures);
        return pictures;
      } catch (failure) {
        const known = before ? [] : lastSeen.get(place);
        if (!known || !isConnectionFailure(failure)) throw failure;
        this.stopWaiting?.();
        if (!this.isClosed) this.stopWaiting = whenReachable(this.readAnew);
        return known;
      }
    }

    private async loadViewOptions() {
      const { competitionId, galleryId } = this.getNavigationParams();
      if (!competitionId) return;
      const options = await this.challenges.fetchCompetitionGalleryViewOptions(competitionId, galleryId);
      await this.promisedSetState({ galleryViewOptions: options });
    }

    loadCompetitionGalleryData = () => {
      this.limit = STEP;
      return this.readAnew();
    };

    private readAnew = async () => {
      this.stopWaiting?.();
      this.gallery = this.newGallery();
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
