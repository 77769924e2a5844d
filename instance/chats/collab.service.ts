/*
 * Lets an organisation link its accounts with chat tools, have chats there follow channels, and
 * look back at what was posted. Accounts, followers and posts hang together by id: a follower
 * names its account in providerId, a post its follower in subscriptionId. The operations here
 * mostly change accounts and followers, while tellFollowers writes the posts, both as the
 * service's meanwhile task and directly after channels are added. Refusals are thrown, so checks
 * have to stand before the first write.
 */
import type { CollabChat, CollabPost, CollabProvider, NewChat } from '~/data/chats/chat'
import { listOf, pageOf } from '../core/lists'
import { atOtherOrigin } from '../core/other-origin'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { defineService, type Call } from '../core/service'
import { newRecord, omit, pick } from '../core/table'
import type { Content } from '../library/content'
import { addressOf } from '../library/content-address'
import type { ChatPost } from './chat-post'
import { tellFollowers, type ChatAccount, type Follower } from './follower'

/** Chats outside that follow channels, and what they were told. Employees only read what a chat has been told. */
export const service = defineService({
  meanwhile: tellFollowers,
  operations: {
    'GET /providers': (call) => {
      // The provider is filtered on here, so pageOf gets the query without it.
      const { providerid, ...query } = call.query
      const accounts = call.data.chatAccounts
        .all()
        .filter((one) => one.accountId === call.me.accountId && (!providerid || one.id === providerid))
      return pageOf(
        accounts.map((one) => showAccount(one, call)),
        { ...call, query },
      )
    },
    'POST /providers': (call) => {
      insistOnOwner(call)
      const sent = call.body<Pick<ChatAccount, 'type' | 'organizationId' | 'name' | 'config'>>()
      if (!sent.type || !sent.organizationId) throw new Refusal(400, 'Which organisation of which tool?')
      // This looks through the accounts of everybody, not just the caller's, so one organisation
      // of one tool can be linked only once.
      const isLinked = call.data.chatAccounts
        .all()
        .some(({ type, organizationId }) => type === sent.type && organizationId === sent.organizationId)
      if (isLinked) throw new Refusal(409, 'It is linked already.')
      const { type, organizationId, name, config } = sent
      // Only the four named fields are taken from the body. An id or accountId that is sent along
      // has no effect, and the account belongs to the caller's own.
      const added = { ...newRecord(), type, organizationId, name, config, accountId: call.me.accountId }
      return showAccount(call.data.chatAccounts.add(added), call)
    },
    'PUT /providers/:id': (call) => {
      insistOnOwner(call)
      const { name, config } = call.body<Partial<CollabProvider>>()
      // Type and organizationId can't be changed here. Together they are what the check for
      // duplicates in POST compares.
      return showAccount(call.data.chatAccounts.change(call.params.id, { name, config }), call)
    },
    'DELETE /providers/:id': (call) => {
      insistOnOwner(call)
      call.data.chatAccounts.remove(call.params.id)
      // Chats know their account only by providerId. They go with it, and forget takes their posts
      // along, or both would stay behind pointing at an account that is gone.
      const own = call.data.followers.all().filter(({ providerId }) => providerId === call.params.id)
      own.forEach(({ id }) => forget(id, call))
      return true
    },
    /** Slack's own page leads back to the list of accounts. */
    'GET /setup/slack': (call) => {
      // A request without the header gets 401 before any rights are looked at; one with it but
      // without the owner's right gets 403.
      if (!call.request.headers.has('token')) throw new Refusal(401)
      insistOnOwner(call)
      const returnUrl = `${call.origin}/console/#!/collab/home/accounts?type=slack`
      // The way back and the account are kept in the record, so the address of the outside page
      // needs to carry nothing but the id.
      const { id } = call.data.slackSetups.add({ ...newRecord(), returnUrl, accountId: call.me.accountId })
      return { redirectUrl: atOtherOrigin(`/demo/outside-service/slack/${id}`, call) }
    },

    'GET /subscriptions': (call) => {
      insistOnConsole(call)
      return pageOf(ownFollowers(call).map(showFollower), call, { search: ['name'] })
    },
    /** The one chat comes in a list. Whoever names fields gets no others, and may be anybody. */
    'GET /subscriptions/:id': (call) => {
      // An unknown id, or a chat of another account, gives an empty list and no 404.
      const found = ownFollowers(call).filter(({ id }) => id === call.params.id)
      const items = found.map(showFollower)
      const { field } = call.query
      if (field === undefined) insistOnConsole(call)
      // The open fields are filtered by the wish, not the other way round: asking for name and
      // config gives name alone.
      const asked = openFields.filter((name) => listOf(field).includes(name))
      return { items: field === undefined ? items : items.map((one) => pick(one, asked)) }
    },
    'POST /subscriptions': (call) => {
      const { providerId, providerType, targetId, organizationId, name, config } = call.body<NewChat>()
      const account = call.data.chatAccounts.get(providerId)
      // The role that is needed stands in the account's own config, so the account has to be
      // fetched first.
      insistOnRole(account, call)
      // The address is optional, and without one there is nothing to check. It is held against the
      // type of the linked account, not against the providerType that the body claims.
      if (config?.serviceUrl && !isAtTool(config.serviceUrl, account.type)) {
        throw new Refusal(400, 'This address doesn’t belong to the chat tool.')
      }
      // A chat is known by its account and targetId together, so the same targetId under another
      // account is no duplicate.
      const isKnown = call.data.followers
        .all()
        .some((one) => one.providerId === providerId && one.targetId === targetId)
      if (isKnown) throw new Refusal(409, 'This chat follows channels already.')
      const sent = { providerId, providerType, targetId, organizationId, name, config }
      // A new chat follows nothing yet; channels come through the operation for them below. The
      // accountId is what lets ownFollowers find it again.
      const chat = { ...newRecord(), ...sent, memberCount: 12, channels: [], accountId: call.me.accountId }
      return showFollower(call.data.followers.add(chat))
    },
    'PUT /subscriptions/:id': (call) => {
      const { config } = call.body<Pick<CollabChat, 'config'>>()
      return showFollower(call.data.followers.change(toManage(call).id, { config }))
    },
    'DELETE /subscriptions/:id': (call) => {
      forget(toManage(call).id, call)
      return true
    },
    'POST /subscriptions/:id/channels': (call) => {
      const { id, channels } = toManage(call)
      const { channels: sent, postExistingItems } = call.body<{
        channels: { id: string }[]
        postExistingItems: boolean
      }>()
      // tellFollowers passes over items that were not created after this moment, so with the
      // present time the chat hears only of what is still to come.
      const since = postExistingItems ? '' : new Date().toISOString()
      // Channels that the chat follows already are left out, so they keep their earlier since.
      const added = sent.filter((one) => !channels.some((known) => known.id === one.id))
      // The results aren't used. The lookups come before the change, so that one that throws
      // leaves the chat as it was.
      added.forEach((one) => call.data.channels.get(one.id))
      call.data.followers.change(id, { channels: [...channels, ...added.map((one) => ({ id: one.id, since }))] })
      // This has to follow the change, as it reads the channels from the stored followers. It goes
      // through all chats, not just this one.
      tellFollowers(call.data)
      return { result: true }
    },
    'DELETE /subscriptions/:id/channels': (call) => {
      const { id, channels, config } = toManage(call)
      const ids = listOf(call.query.channelids)
      // From now on tellFollowers no longer looks at these channels for this chat: it neither adds
      // posts from them nor takes any back.
      call.data.followers.change(id, { channels: channels.filter((one) => !ids.includes(one.id)) })
      // What was posted from them therefore stays, unless the chat's config asks for its removal
      // here.
      if (config?.deleteOnChannelRemove) {
        postsIn(id, call)
          .filter(({ channelId = '' }) => ids.includes(channelId))
          .forEach((post) => call.data.chatPosts.remove(post.id))
      }
      return { result: true }
    },

    'DELETE /replies/:id': (call) => {
      // Deleting a reply a second time answers false and is no error.
      if (!call.data.botReplies.find(call.params.id)) return false
      call.data.botReplies.remove(call.params.id)
      return true
    },

    'GET /posts': (call) => {
      insistOnConsole(call)
      // Times are compared as text. The tilde sorts after digits, so without an enddate the range
      // stays open. An enddate without a time leaves out that day's posts, since the longer text
      // sorts after it.
      const { startdate = '', enddate = '~', subscriptionid, channelid, ...query } = call.query
      const channelIds = listOf(channelid)
      const posts = (subscriptionid ? postsIn(subscriptionid, call) : call.data.chatPosts.all())
        .filter(({ createdAt }) => createdAt >= startdate && createdAt <= enddate)
        .filter(({ channelId = '' }) => channelIds.length === 0 || channelIds.includes(channelId))
      return pageOf(
        newestFirst(posts).map((post) => showPost(post, call)),
        { ...call, query },
      )
    },
    'GET /posts/:id': (call) => showPost(call.data.chatPosts.get(call.params.id), call),
    'DELETE /posts/:id': (call) => {
      insistOnConsole(call)
      call.data.chatPosts.remove(call.params.id)
      return true
    },
  },
})

const isOwner = ({ me }: Call) => hasRight(me, 'collab.rwd')

function insistOnOwner(call: Call): void {
  // Callers put this before any change, as it returns nothing and only throws.
  if (!isOwner(call)) throw new Refusal(403)
}

function insistOnConsole({ me }: Call): void {
  // Any single right is enough, whatever it is for.
  if (me.rights.length === 0) throw new Refusal(403)
}

/** Each account says who may let its chats follow channels. */
function insistOnRole({ config }: ChatAccount, call: Call): void {
  // Without a setting the role becomes "accountowner". The table below has no entry for it, so
  // only owners pass.
  const role = (config?.permission ?? 'accountOwner').toLowerCase()
  // Keys are in lower case to match the role. Values are the beginnings of rights: "channels."
  // takes in every right on channels, "channels.#" only those that go on with the #.
  const may: Partial<Record<string, string[]>> = {
    networkadmin: ['networks.'],
    contentadmin: ['network.*.channels.#', 'channels.#'],
    publisher: ['network.*.channels.#', 'channels.'],
    editor: ['network.*.channels.#', 'channels.'],
  }
  // Owners pass whatever the role is. For a role that isn't in the table the lookup gives
  // undefined, and everybody else is refused.
  const isAllowed = isOwner(call) || may[role]?.some((start) => call.me.rights.some((right) => right.startsWith(start)))
  if (!isAllowed) throw new Refusal(403)
}

/** Each tool has a domain here: hooks.slack.example belongs to Slack, slack.example.net doesn't. */
const isAtTool = (address: string, type: string): boolean =>
  URL.canParse(address) &&
  new URL(address).protocol === 'https:' &&
  `.${new URL(address).hostname}`.endsWith(`.${type}.example`)

/**
 * GET /subscriptions/:id gives these to callers without any rights, so whatever is added here
 * becomes open to all of them.
 */
const openFields = ['id', 'name', 'providerId', 'providerType'] as const

const ownFollowers = ({ data, me }: Call) => data.followers.all().filter(({ accountId }) => accountId === me.accountId)

/**
 * Finds the chat that an operation is about to change. One of another account gets the same 404 as
 * an unknown id; after that the role set in the chat's account decides, with 403.
 */
function toManage(call: Call<'/:id'>): Follower {
  const follower = ownFollowers(call).find(({ id }) => id === call.params.id)
  if (!follower) throw new Refusal(404)
  const account = call.data.chatAccounts.find(follower.providerId)
  if (account) insistOnRole(account, call)
  return follower
}

/**
 * Removing only the follower would leave its posts in GET /posts, under a chat that can't be found
 * any more.
 */
function forget(id: string, call: Call): void {
  postsIn(id, call).forEach((post) => call.data.chatPosts.remove(post.id))
  call.data.followers.remove(id)
}

/**
 * The number of chats is counted anew each time, so nothing has to be kept in step when followers
 * come and go.
 */
const showAccount = (account: ChatAccount, { data }: Call): CollabProvider => ({
  ...account,
  totalSubscriptions: data.followers.all().filter(({ providerId }) => providerId === account.id).length,
})

/**
 * Leaves out each channel's since, which only tellFollowers needs.
 */
const showFollower = (follower: Follower): CollabChat => ({
  ...omit(follower, ['channels']),
  channels: follower.channels.map(({ id }) => ({ id })),
})

const postsIn = (subscriptionId: string, { data }: Call): ChatPost[] =>
  data.chatPosts.all().filter((post) => post.subscriptionId === subscriptionId)

/**
 * toSorted makes a copy, so the list that is passed in keeps its order.
 */
const newestFirst = (posts: ChatPost[]) => posts.toSorted((one, two) => two.createdAt.localeCompare(one.createdAt))

function showPost(post: ChatPost, call: Call): CollabPost {
  const { id, playlistItemId, contentId, subscriptionId, channelId, name, createdAt, updatedAt } = post
  // The content may be gone. Then its type and address are missing from the answer, and the name
  // is the post's own or none.
  const content = call.data.contents.find(contentId)
  // Neighbours are those in the same chat, from the newest on: of A, B and C, with A the newest, B
  // has A as previous and C as next. A post without a chat has neither.
  const others = subscriptionId ? newestFirst(postsIn(subscriptionId, call)) : []
  const place = others.findIndex((one) => one.id === id)
  return {
    id,
    playlistItemId,
    contentId,
    subscriptionId,
    channelId,
    name: name ?? content?.name,
    ...(content && describe(content, call)),
    postedAt: createdAt,
    updatedAt,
    previousPostId: others[place - 1]?.id,
    nextPostId: place < 0 ? undefined : others[place + 1]?.id,
  }
}

const describe = (content: Content, call: Call): Partial<CollabPost> => ({
  contentType: content.type,
  contentUrl: addressOf(content, call),
})
