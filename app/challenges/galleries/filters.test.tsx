import { render } from '@testing-library/react';
import type { GalleryPicture } from '../../backend/CompetitionDatabase';
import { CompetitionService } from '../../backend/CompetitionService';
import { noConnection } from '../../backend/noConnection';
import { whenReachable } from '../../backend/whenReachable';
import type { ScreenProps } from '../../navigation/routes';
import { Published } from '../../state/Published';
import { UserContext, type UserContextValue } from '../../state/UserContext';
import { type CompetitionGalleryProps, withCompetitionGalleryHoc } from './withCompetitionGalleryHoc';

jest.mock('../../backend/whenReachable', () => ({ whenReachable: jest.fn() }));

let gallery: CompetitionGalleryProps;
const Gallery = withCompetitionGalleryHoc((props) => {
  gallery = props;
  return null;
});

/** The newest first; the member's own ones lie behind those of others. */
const pictures = Array.from({ length: 70 }, (_, index) => ({
  workoutId: `${index}`,
  createdAt: 1000 - index,
  userId: index < 60 ? 'ben' : 'anna',
  teamIds: ['crew'],
})) as GalleryPicture[];

function open() {
  const color = {};
  const user = { state: { user: { Id: 'anna', teams: { crew: {} } } }, getColor: () => color };
  const params = { competitionId: 'winter', galleryId: 'all', galleryViewOptions: {} };
  const props = { navigation: { state: { params } } } as unknown as ScreenProps<'CompetitionGallery'>;
  return render(
    <UserContext value={new Published(user as unknown as UserContextValue)}>
      <Gallery {...props} />
    </UserContext>,
  );
}

const tick = () => new Promise((resolve) => setTimeout(resolve));

test('a filter shows its own pictures or that they are on their way, and two in a row show none twice', async () => {
  const waiting: (() => void)[] = [];
  const answer = () => {
    for (const go of waiting.splice(0)) go();
  };
  jest
    .spyOn(CompetitionService.prototype, 'fetchCompetitionGalleryDataById')
    .mockImplementation(async (_challenge, _gallery, count, before) => {
      await new Promise<void>((resolve) => waiting.push(resolve));
      const start = before ? pictures.findIndex(({ workoutId }) => workoutId === before.workoutId) + 1 : 0;
      return pictures.slice(start, start + count);
    });
  open();
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  await tick();
  answer();
  while (gallery.hocState.loading) await tick();
  expect(gallery.hocState.filteredPictures).toHaveLength(15);

  gallery.hocApplyFilter('USER');
  await tick();
  expect(gallery.hocState).toMatchObject({ selectedFilter: 'USER', loading: true });
  await gallery.hocApplyFilter('TEAMS');
  gallery.hocApplyFilter('USER');
  await tick();
  answer();
  while (gallery.hocState.loading) await tick();
  await gallery.hocApplyFilter('ALL');
  await gallery.hocApplyFilter('USER');
  expect(gallery.hocState.filteredPictures).toEqual(pictures.slice(60));
});

test('without a network a gallery shows what was seen of it, and the rest as soon as there is one', async () => {
  const read = jest.spyOn(CompetitionService.prototype, 'fetchCompetitionGalleryDataById');
  read.mockResolvedValueOnce(pictures.slice(1, 4));
  const visit = open();
  while (gallery.hocState.loading) await tick();
  visit.unmount();

  let reconnect: () => unknown = () => {};
  jest.mocked(whenReachable).mockImplementation((call) => {
    reconnect = call;
    return () => {};
  });
  read.mockRejectedValueOnce(noConnection());
  open();
  while (gallery.hocState.loading) await tick();
  expect(gallery.hocState.filteredPictures).toEqual(pictures.slice(1, 4));
  read.mockResolvedValueOnce(pictures.slice(0, 4));
  await reconnect();
  expect(gallery.hocState.filteredPictures).toEqual(pictures.slice(0, 4));
});
