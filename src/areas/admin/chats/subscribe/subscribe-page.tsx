import { useState } from 'react'
import type { CollabProvider, SupportedProvider } from '~/data/chats/chat'
import { collabProviderService } from '~/data/chats/collab-provider-service'
import { collabSubscriptionService } from '~/data/chats/collab-subscription-service'
import { Button } from '~/kit/buttons/button'
import { Spinner } from '~/kit/feedback/spinner'
import { type Message, MessagePage } from '~/kit/layout/message-page'
import { useLoaded } from '~/kit/layout/use-loaded'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { criteriaHelper } from '~/platform/requests/criteria'
import { readFailure } from '~/platform/requests/failure-texts'
import { isConflict, isRefusal } from '~/platform/requests/request-service'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { titleOfAccount } from '../chat-names'
import { mayFollowThrough } from '../chat-roles'
import { LinkProblem, unexpected } from '../link-problem'
import { brokenLink, invalidProvider, noPermission, subscribeFailed } from './problems'

/** The bot of a chat tool has written a link into a chat. Whoever follows it can let that chat follow channels. */
export default function ClbSubscribe() {
  const [link] = useState(readLink)
  const { result: found, hasFailed, reload } = useLoaded(() => check(link))
  if (hasFailed) return <LinkProblem message={unexpected('images/lgcta/ice-cream.svg')} onTryAgain={reload} />
  if (found?.problem)
    return (
      <LinkProblem message={found.problem}>
        {found.linkHref && <Button href={found.linkHref}>{t('COLLAB.LINK.LINK', 'Link it')}</Button>}
      </LinkProblem>
    )
  if (found?.account) return <Offer link={link} account={found.account} tool={found.tool} onCheckAgain={reload} />
  return (
    <MessagePage title={t('EMPLOYEEAPP.RESERVATIONS.LABELS.OPENING_LINK', 'Opening your link')}>
      <Spinner />
    </MessagePage>
  )
}

type ChatLink = ReturnType<typeof readLink>

function readLink() {
  const read = routerService.getParameter
  return {
    type: read('type'),
    organizationid: read('organizationid'),
    organizationname: read('organizationname'),
    name: read('name'),
    targetid: read('targetid'),
    serviceurl: read('serviceurl'),
    replyid: read('replyid'),
  }
}

type Found =
  | { problem: Message; linkHref?: string; account?: undefined }
  | { account: CollabProvider; tool: SupportedProvider; problem?: undefined }

/** What people can do here. Nothing when they are led on to where they can do more. */
async function check(link: ChatLink): Promise<Found | null> {
  const { type, organizationid, targetid, serviceurl } = link
  if (!type || !organizationid || !targetid || (serviceurl && !hostOf(serviceurl))) return { problem: brokenLink() }
  const account = await collabProviderService.getOrganizationProvider(organizationid, type)
  if (!account) return leadToAccountLink(link)
  if (!mayFollowThrough(account)) return { problem: noPermission() }

  // Chats of other workspaces may have the same id.
  const criteria = criteriaHelper.withFilters({ start: 0, limit: 100 }, { targetid, providerid: account.id })
  const { items } = await collabSubscriptionService.getChats(criteria)
  const chat = items.find(({ providerId }) => providerId === account.id)
  if (chat) {
    await openChat(chat.id)
    return null
  }
  const tool = collabProviderService.getSupportedProvider(account.type)
  return tool ? { account, tool } : { problem: invalidProvider(type) }
}

/** Only owners can do something there. Whoever comes back without having done it isn't sent there again. */
async function leadToAccountLink(link: ChatLink): Promise<Found | null> {
  const { type, organizationid, organizationname, name, targetid } = link
  if (!permissionHelper.isAccountOwner()) return { problem: noPermission() }
  const params = { type, organizationid, organizationname, name, targetid }
  const linkHref = routerService.getHref('clb.link', params) ?? undefined
  if (wasSentTo === linkHref) return { problem: notLinked(organizationname), linkHref }
  wasSentTo = linkHref
  await routerService.navigate('clb.link', params)
  return null
}
let wasSentTo: string | undefined

const notLinked = (organisation: string): Message => ({
  title: t('COLLAB.SUBSCRIBE.NOT_LINKED', '{{organisation}} isn’t linked yet', { organisation }),
  desc: t('COLLAB.SUBSCRIBE.NOT_LINKED_TEXT', 'Its chats can follow channels once it is.'),
  icon: 'images/collab/ctas/no-providers.svg',
})

/** Nothing for an address to which contents mustn't go. */
const hostOf = (url: string): string | undefined =>
  URL.canParse(url) && new URL(url).protocol === 'https:' ? new URL(url).host : undefined

const openChat = (id: string) => routerService.goTo({ state: 'clb.chat', params: { id } }, { location: 'replace' })

interface OfferProps {
  link: ChatLink
  account: CollabProvider
  tool: SupportedProvider
  /** Somebody else may have been faster. */
  onCheckAgain(): void
}

function Offer({ link, account, tool, onCheckAgain }: OfferProps) {
  const [isSending, setIsSending] = useState(false)
  const [problem, setProblem] = useState<{ message: Message; isFinal: boolean }>()
  const subscribeClick = async () => {
    setIsSending(true)
    try {
      const { id } = await subscribe(link, account)
      notificationHelper.showSuccess(t('COLLAB.SUBSCRIBE.DONE', 'You have successfully subscribed to the chat group.'))
      void openChat(id)
    } catch (failure) {
      // Where somebody was faster, another look leads to the chat.
      const isFinal = isRefusal(failure) && !isConflict(failure)
      setProblem({ message: subscribeFailed(readFailure(failure)), isFinal })
      setIsSending(false)
    }
  }
  const tryAgain = () => {
    setProblem(undefined)
    onCheckAgain()
  }
  if (problem) return <LinkProblem message={problem.message} onTryAgain={problem.isFinal ? undefined : tryAgain} />

  const chat = link.name || tool.name
  const place = [titleOfAccount(account), tool.name].filter((name, index, all) => all.indexOf(name) === index)
  const names = { place: place.join(', '), host: hostOf(link.serviceurl) ?? '' }
  return (
    <MessagePage
      icon="images/collab/ctas/chats-cta.svg"
      title={t('COLLAB.SUBSCRIBE.TITLE', 'Let “{{chat}}” follow channels?', { chat })}
      desc={
        names.host
          ? t(
              'COLLAB.SUBSCRIBE.TEXT_WITH_HOST',
              'It is a chat of {{place}}. What is new in the channels that you choose next is sent to {{host}}.',
              names,
            )
          : t(
              'COLLAB.SUBSCRIBE.TEXT',
              'It is a chat of {{place}}. What is new in the channels that you choose next is posted there.',
              names,
            )
      }
    >
      <Button size="jumbo" loading={isSending} onClick={() => void subscribeClick()}>
        {t('COLLAB.SUBSCRIBE.SUBSCRIBE', 'Subscribe')}
      </Button>
    </MessagePage>
  )
}

/** The bot's link has served only once the chat is there. */
async function subscribe(link: ChatLink, account: CollabProvider) {
  const { organizationid: organizationId, type: providerType, targetid: targetId, name, serviceurl, replyid } = link
  const chat = await collabSubscriptionService.addChat({
    organizationId,
    providerType,
    providerId: account.id,
    targetId,
    name,
    ...(serviceurl && { config: { serviceUrl: serviceurl } }),
  })
  if (replyid) void deleteReply(replyid)
  return chat
}

async function deleteReply(id: string): Promise<void> {
  const isDeleted = await collabSubscriptionService.deleteReply(id).catch(() => false)
  if (!isDeleted) console.error(`Error deleting bot reply (ReplyId: ${id}`)
}
