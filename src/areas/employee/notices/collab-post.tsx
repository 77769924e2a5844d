import { collabPostService } from '~/data/chats/collab-post-service'
import { Button } from '~/kit/buttons/button'
import { Spinner } from '~/kit/feedback/spinner'
import { type Message, MessagePage } from '~/kit/layout/message-page'
import { waysOn } from '~/kit/layout/message-page.css'
import { useLoaded } from '~/kit/layout/use-loaded'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'

/** A link in a chat leads here, and on to what the chat was told. Going back skips this page. */
export default function CollabPost() {
  const id = routerService.getParameter('id')
  const { result: post, hasFailed, reload } = useLoaded(() => openPost(id))
  if (hasFailed) {
    return (
      <MessagePage {...unexpected()}>
        <div className={waysOn}>
          <Button onClick={reload}>{t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}</Button>
          <WayHome />
        </div>
      </MessagePage>
    )
  }
  if (post === null) {
    return (
      <MessagePage {...invalidId()}>
        <WayHome />
      </MessagePage>
    )
  }
  return (
    <MessagePage title={t('EMPLOYEEAPP.RESERVATIONS.LABELS.OPENING_LINK', 'Opening your link')}>
      <Spinner />
    </MessagePage>
  )
}

/** Older ones name no post; the viewer then shows the content. */
async function openPost(id: string) {
  const post = await collabPostService.getPost(id)
  if (!post) return null
  const { playlistItemId, contentId } = post
  const params = { pid: playlistItemId, cid: contentId }
  await routerService.goTo({ state: 'browse.content', params }, { location: 'replace' })
  return post
}

const WayHome = () => (
  <Button category="blind" href={routerService.getHref('browse') ?? undefined}>
    {t('ERRORS.ACTIONS.HOME', 'Go to home')}
  </Button>
)

const invalidId = (): Message => ({
  title: t('EMPLOYEEAPP.COLLAB.ERRORS.INVALID_ID', 'Invalid Post Id'),
  desc: t('EMPLOYEEAPP.COLLAB.ERRORS.INVALID_ID_TEXT', 'The post id is invalid. Please check your link is correct.'),
  icon: 'images/lgcta/guy-falling-into-a-box.svg',
})

const unexpected = (): Message => ({
  title: t('EMPLOYEEAPP.COLLAB.ERRORS.UNEXPECTED', 'This is unexpected'),
  desc: t(
    'EMPLOYEEAPP.COLLAB.ERRORS.UNEXPECTED_TEXT',
    'The server encountered an expected error. Please contact our support team.',
  ),
  icon: 'images/lgcta/flying-a-kite.svg',
})
