import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    'browse.channelpage': { id: string }
    'browse.topic': { id: string }
    'browse.community': { id: string }
    /** The older page of a channel; `cgid` is the group that people found it in. */
    'browse.channel': { chid: string; cgid?: string }
  }
}

/** Their screens come later. */
defineRoutes([])
