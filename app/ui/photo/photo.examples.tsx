import { CoverCropper } from '../cover/CoverCropper';
import { PhotoListView } from './PhotoListView';
import { ZoomPicture } from './ZoomPicture';

const picture = (colour: string) =>
  `data:image/svg+xml;utf8,<svg xmlns="http://www.w3.org/2000/svg" width="800" height="600" viewBox="0 0 8 6"><rect width="8" height="6" fill="${colour}"/><circle cx="4" cy="3" r="2" fill="white"/></svg>`;
const PICTURES = ['indigo', 'teal', 'crimson'].map(picture);

export default [
  {
    name: 'Pictures of a post, from the third',
    height: 500,
    render: () => (
      <PhotoListView
        viewModel={{ photoList: PICTURES.map((coverUrl, id) => ({ id, coverUrl, imageUrl: coverUrl })) }}
        initialScrollIndex={2}
      />
    ),
  },
  { name: 'Picture to zoom', height: 300, render: () => <ZoomPicture photo={{ imageUrl: PICTURES[0] }} /> },
  {
    name: 'Cover cut out of a picture',
    height: 640,
    render: () => <CoverCropper uri={PICTURES[1]} onCut={() => {}} onClose={() => {}} />,
  },
];
