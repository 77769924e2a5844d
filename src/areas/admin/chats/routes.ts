import { permissionHelper } from '~/platform/permissions/permission-helper'
import { defineRoutes } from '~/platform/router/route-table'
import { sessionService } from '~/platform/session/session-service'

declare module '~/platform/router/states' {
  interface States {
    /** Chats outside that follow channels. Links in them lead employees here, so each page says who may see it. */
    clb: object
    'clb.home': object
    /** `accountid` is the account whose chats are listed, `provider` a chat tool. */
    'clb.home.chats': { keywords?: string; accountid?: string; provider?: string }
    /** Whoever comes back from setting up a chat tool has both. */
    'clb.home.accounts': { type?: string; success?: string }
    'clb.chat': { id: string }
    /** `tab` is "posts" or "settings"; its channels without it. */
    'clb.chat.edit': { tab?: string }
    'clb.posts': { chatid?: string }
    'clb.posts.preview': { postid?: string; legacy?: string }
    /** Links the account of a chat tool's organisation. */
    'clb.link': {
      type?: string
      organizationid?: string
      organizationname?: string
      name?: string
      targetid?: string
    }
    /** A chat tool's bot leads here. */
    'clb.subscribe': {
      type?: string
      organizationid?: string
      organizationname?: string
      name?: string
      targetid?: string
      serviceurl?: string
      replyid?: string
    }
    /** Links in chats that only know the post. */
    'clb.preview': { postid?: string }
  }
}

const mayLookAfterChats = () => !permissionHelper.isBasicUser()
const mayLinkAccounts = () => permissionHelper.isAccountOwner()

defineRoutes([
  { name: 'clb', url: '/collab', waitsFor: sessionService.performSessionHandshake, redirectTo: 'clb.home' },
  {
    name: 'clb.home',
    url: '/home',
    isAllowed: mayLookAfterChats,
    redirectTo: 'clb.home.chats',
    component: () => import('./home/collab-home'),
  },
  {
    name: 'clb.home.chats',
    url: '/chats?keywords&accountid&provider',
    hasQuietQuery: true,
    component: () => import('./home/chats'),
  },
  {
    name: 'clb.home.accounts',
    url: '/accounts?type&success',
    hasQuietQuery: true,
    isAllowed: mayLinkAccounts,
    component: () => import('./home/accounts'),
  },
  {
    name: 'clb.chat',
    url: '/chat/{id}',
    isAllowed: mayLookAfterChats,
    redirectTo: 'clb.chat.edit',
    component: () => import('./chat/chat-page'),
  },
  { name: 'clb.chat.edit', url: '/edit?tab', hasQuietQuery: true },
  {
    name: 'clb.posts',
    url: '/posts?chatid',
    redirectTo: async ({ chatid }) =>
      typeof chatid === 'string' ? { state: 'clb.chat.edit', params: { id: chatid, tab: 'posts' } } : 'clb.home',
  },
  {
    name: 'clb.posts.preview',
    url: '/preview?postid&legacy',
    // The employee app shows it, except to links that ask for the console's own page.
    redirectTo: async ({ postid, legacy }) =>
      typeof postid === 'string' && !legacy ? { state: 'browse.collab.post', params: { id: postid } } : undefined,
    component: () => import('./posts/post-preview'),
  },
  {
    name: 'clb.link',
    url: '/link?type&organizationid&organizationname&name&targetid',
    isAllowed: mayLinkAccounts,
    component: () => import('./subscribe/link-page'),
  },
  {
    name: 'clb.subscribe',
    url: '/subscribe?type&organizationid&organizationname&name&targetid&serviceurl&replyid',
    component: () => import('./subscribe/subscribe-page'),
  },
  { name: 'clb.preview', url: '/preview?postid', component: () => import('./posts/preview') },
])
