import { useCurrentStateAndParams } from '@uirouter/react'
import type { CollabChat, CollabPost } from '~/data/chats/chat'
import { collabPostService } from '~/data/chats/collab-post-service'
import { collabProviderService } from '~/data/chats/collab-provider-service'
import { collabSubscriptionService } from '~/data/chats/collab-subscription-service'
import { Skeleton } from '~/kit/feedback/skeleton'
import { AdminPage } from '~/kit/layout/admin-page'
import { PageColumns, PageSection } from '~/kit/layout/page-parts'
import { useLoaded } from '~/kit/layout/use-loaded'
import { type Breadcrumb, Breadcrumbs } from '~/kit/navigation/breadcrumbs'
import { wideStack } from '~/kit/styles/arranging.css'
import { radii } from '~/kit/styles/tokens'
import { ShownContent } from '~/parts/library/preview/shown-content'
import { routerService } from '~/platform/router/router'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { titleOfChat } from '../chat-names'
import { mayFollowThrough } from '../chat-roles'
import { ClbCardContentPost } from './content-card'
import { deletedContent, invalidPostId, LinkProblem, unexpected } from '../link-problem'

/** The console's own page of what a chat was told, with those before and after it. */
export default function ClbPostPreview() {
  const { postid, chatid } = useCurrentStateAndParams().params
  if (!postid) return <LinkProblem message={invalidPostId()} />
  return <Preview key={postid} postId={postid} chatId={chatid ?? ''} />
}

function Preview({ postId, chatId }: { postId: string; chatId: string }) {
  const { result: post, hasFailed, reload } = useLoaded(() => collabPostService.getPost(postId))
  const { result: trail = [] } = useLoaded(() => readTrail(chatId))
  if (hasFailed) return <LinkProblem message={unexpected()} onTryAgain={reload} />
  if (post === null) return <LinkProblem message={deletedContent()} />
  const name = post && readableName(post.name)
  return (
    <AdminPage title={name ?? t('COLLAB.POSTS.POST', 'Post')}>
      <div className={wideStack}>
        {trail.length > 0 && <Breadcrumbs items={name ? [...trail, { name }] : trail} />}
        <PageColumns side={post && <Neighbours post={post} />}>
          {post ? (
            <ShownContent
              content={{ id: post.contentId ?? '', name, contentUrl: post.contentUrl, typeString: post.contentType }}
            />
          ) : (
            <Skeleton height={320} borderRadius={radii.lg} />
          )}
        </PageColumns>
      </div>
    </AdminPage>
  )
}

const wayFields = 'id,name,providerId,providerType'

/** The way to the post's chat, for those who may look after it. */
async function readTrail(chatId: string): Promise<Breadcrumb[]> {
  const chat: CollabChat | null = chatId ? await collabSubscriptionService.getChat(chatId, wayFields) : null
  const account = chat && (await collabProviderService.getProvider(chat.providerId))
  if (!account || !mayFollowThrough(account)) return []
  const chats = routerService.getHref('clb.home.chats')
  const tool = collabProviderService.getSupportedProvider(chat.providerType)
  return [
    { name: t('COLLAB.TABS.CHATS', 'Chats'), href: chats },
    ...(tool ? [{ name: tool.name, href: chats }] : []),
    { name: titleOfChat(chat), href: routerService.getHref('clb.chat.edit', { id: chat.id }) },
  ]
}

const Neighbours = ({ post }: { post: CollabPost }) => (
  <PageSection title={t('COLLAB.POSTS.OTHERS', 'In the same chat')}>
    <div className={wideStack}>
      <Neighbour id={post.nextPostId} name={t('COLLAB.POSTS.OLDER', 'Before')} />
      <Neighbour id={post.previousPostId} name={t('COLLAB.POSTS.NEWER', 'After')} />
    </div>
  </PageSection>
)

/** Nothing where there is none, or where it doesn't load. */
function Neighbour({ id, name }: { id: string | undefined; name: string }) {
  const { result: post, hasFailed } = useLoaded(async () => (id ? await collabPostService.getPost(id) : null))
  if (!id || hasFailed || post === null) return null
  return post ? (
    <ClbCardContentPost post={post} overline={name} isInConsole />
  ) : (
    <Skeleton height={112} borderRadius={radii.lg} />
  )
}
