import { Modal } from '~/kit/overlays/modal'
import type { Screens } from '~/parts/screens/screen-registry'
import { PostViewer } from './post-viewer'

/** The same for pages that say themselves whether it is open. */
export default function PostPreviewModal({ show, postId, onClose }: Screens['postPreviewModal']) {
  return (
    <Modal show={show} onClose={onClose} size="large">
      <PostViewer key={postId} postId={postId} onDelete={onClose} />
    </Modal>
  )
}
