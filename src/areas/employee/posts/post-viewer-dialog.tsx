import { PlacedScreen } from '~/parts/screens/placed-screen'
import type { DialogProps } from '~/platform/dialogs'
import { PostViewer } from './post-viewer'

/** A post over the list in which somebody found it. They close it, and are where they were. */
export default function PostViewerDialog({ resolve, close }: DialogProps<'postViewerModal'>) {
  return <PlacedScreen Screen={PostViewer} properties={{ ...resolve, onDelete: () => close({ isDeleted: true }) }} />
}
