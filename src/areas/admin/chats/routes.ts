import { permissionHelper } from '~/platform/permissions/permission-helper'
import { comesLater, defineRoutes } from '~/platform/router/route-table'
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
    'clb.chat.edit': object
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
    component: comesLater,
  },
  {
    name: 'clb.home.chats',
    url: '/chats?keywords&accountid&provider',
    hasQuietQuery: true,
    component: comesLater,
  },
  {
    name: 'clb.home.accounts',
    url: '/accounts?type&success',
    isAllowed: mayLinkAccounts,
    component: comesLater,
  },
  { name: 'clb.chat', url: '/chat/{id}', isAllowed: mayLookAfterChats, component: comesLater },
  { name: 'clb.chat.edit', url: '/edit', component: comesLater },
  { name: 'clb.posts', url: '/posts?chatid', component: comesLater },
  { name: 'clb.posts.preview', url: '/preview?postid&legacy', component: comesLater },
  {
    name: 'clb.link',
    url: '/link?type&organizationid&organizationname&name&targetid',
    isAllowed: mayLinkAccounts,
    component: comesLater,
  },
  {
    name: 'clb.subscribe',
    url: '/subscribe?type&organizationid&organizationname&name&targetid&serviceurl&replyid',
    component: comesLater,
  },
  { name: 'clb.preview', url: '/preview?postid', component: comesLater },
])
