import { collabPostService } from '~/data/chats/collab-post-service'
import { Spinner } from '~/kit/feedback/spinner'
import { MessagePage } from '~/kit/layout/message-page'
import { useLoaded } from '~/kit/layout/use-loaded'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { deletedContent, invalidPostId, LinkProblem, unexpected } from '../link-problem'

/** A link that only knows the post leads here, and on to the post in its chat. Going back skips this page. */
export default function ClbPreview() {
  const id = routerService.getParameter('postid')
  const { result: post, hasFailed, reload } = useLoaded(() => openPost(id))
  if (!id) return <LinkProblem message={invalidPostId()} />
  if (hasFailed) return <LinkProblem message={unexpected()} onTryAgain={reload} />
  if (post === null) return <LinkProblem message={deletedContent()} />
  return (
    <MessagePage title={t('EMPLOYEEAPP.RESERVATIONS.LABELS.OPENING_LINK', 'Opening your link')}>
      <Spinner />
    </MessagePage>
  )
}

async function openPost(id: string) {
  const post = id ? await collabPostService.getPost(id) : null
  if (!post) return null
  const params = { chatid: post.subscriptionId, postid: post.id }
  await routerService.goTo({ state: 'clb.posts.preview', params }, { location: 'replace' })
  return post
}
