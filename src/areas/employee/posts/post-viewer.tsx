import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { feedOfPost } from '~/parts/posts/post-words'
import { t } from '~/platform/texts/texts'
import { PostInFull, type PostInFullProps } from './post-in-full'
import { useOpenedPost } from './use-opened-post'

/** What lies in the dialog: where the post stands, the post, and what people say about it. */
export function PostViewer(opened: PostInFullProps) {
  const { post } = useOpenedPost(opened)
  const feed = post && feedOfPost(post)
  return (
    <>
      <ModalHeader>{feed ? <bdi>{feed.name}</bdi> : t('EMPLOYEEAPP.POSTS.LABELS.POST', 'Post')}</ModalHeader>
      <ModalBody>
        <PostInFull {...opened} place="viewer" />
      </ModalBody>
    </>
  )
}
