import type { GalleryPicture } from '../../backend/CompetitionDatabase';

export type GalleryFilter = 'ALL' | 'TEAMS' | 'USER';

type Surroundings = {
  userId: string;
  teamIds: string[];
  /** The newest pictures, or those before one of them */
  read(count: number, before?: GalleryPicture): Promise<GalleryPicture[]>;
};

/** How many pictures are read at a time, of which a filter may leave few */
const PAGE = { ALL: 50, TEAMS: 500, USER: 500 };

/** Reads as much of a gallery as is looked at. It may have thousands of pictures. */
export class Gallery {
  private pictures: GalleryPicture[] = [];
  private isComplete = false;
  /** Several filters may want more at the same time. */
  private reading?: Promise<void>;

  constructor(private readonly from: Surroundings) {}

  /** The first pictures that pass, and whether there are more */
  async show(filter: GalleryFilter, limit: number): Promise<{ pictures: GalleryPicture[]; hasMore: boolean }> {
    const passed = this.pictures.filter((picture) => this.passes(picture, filter));
    const hasMore = passed.length > limit;
    if (hasMore || this.isComplete) return { pictures: passed.slice(0, limit), hasMore };
    this.reading ??= this.readMore(PAGE[filter]).finally(() => {
      this.reading = undefined;
    });
    await this.reading;
    return this.show(filter, limit);
  }

  private async readMore(count: number) {
    const more = await this.from.read(count, this.pictures.at(-1));
    this.pictures = [...this.pictures, ...more];
    this.isComplete = more.length < count;
  }

  private passes({ userId, teamIds }: GalleryPicture, filter: GalleryFilter) {
    if (filter === 'USER') return userId === this.from.userId;
    return filter === 'ALL' || Object.values(teamIds ?? {}).some((teamId) => this.from.teamIds.includes(teamId));
  }
}
