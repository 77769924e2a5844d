import { activeBroadcasts } from '~/data/broadcasts/active-broadcasts'
import { broadcastsHelper } from '~/data/broadcasts/broadcasts-helper'
import { feedClient } from '~/data/feeds/feed-client'
import { postClient } from '~/data/posts/post-client'
import { getFeedState, getViewPostState } from '~/data/posts/post-links'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { CrosslaunchEnums } from '~/platform/enums/crosslaunch-enums'
import { SystemEnums } from '~/platform/enums/system-enums'
import { isGone } from '~/platform/requests/request-service'
import { type GoOptions, findState, routerService } from '~/platform/router/router'
import type { StateReference } from '~/platform/router/states'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

const { OpenFeed, OpenBroadcast } = CrosslaunchEnums.Command

/** Opens what links from outside and push messages are about. Whoever goes elsewhere meanwhile stays there. */
export const browseCrosslaunchService = {
  /** Rejects with a `LaunchRefusal` when it is over or gone, and as the router does when people stay where they are. */
  async processCrossLaunch(command: string, id: string, options?: GoOptions): Promise<void> {
    const isStillHere = rememberPlace()
    const { page, openAbove } = await findTarget(command, id)
    if (!isStillHere()) return
    await routerService.goTo(page, options)
    // Leaving a screen closes what is open above it.
    openAbove?.()
  },

  /** The same for whoever has nothing else to show: a refusal is said, and the home page takes its place. */
  async openFromOutside(command: string, id: string, options?: GoOptions): Promise<void> {
    const isStillHere = rememberPlace()
    try {
      await browseCrosslaunchService.processCrossLaunch(command, id, options)
    } catch (refusal) {
      if (!(refusal instanceof LaunchRefusal)) return
      const { message, state } = refusal
      // A move to another screen would take the eye off it.
      setTimeout(() => notificationHelper.showWarning(message), SystemEnums.TimerValue.DefaultNotificationDelay)
      if (isStillHere()) await routerService.goTo({ state }, options)
    }
  },
}

function rememberPlace(): () => boolean {
  const { href } = window.location
  return () => window.location.href === href
}

/** Why there is nothing to open, in words for people, and where they go instead. */
export class LaunchRefusal extends Error {
  readonly state = 'browse'
}

interface Target {
  page: StateReference
  openAbove?: () => void
}

async function findTarget(command: string, id: string): Promise<Target> {
  // Without one, the server would answer with a whole list.
  if (!id) throw new LaunchRefusal(t('EMPLOYEEAPP.LINKS.INCOMPLETE', 'This link is incomplete.'))
  if (command === OpenFeed) return findFeed(id)
  return command === OpenBroadcast ? findNotice(id) : findPost(id)
}

async function findFeed(id: string): Promise<Target> {
  const { type, subType } = await feedClient
    .getFeedById(id)
    .catch(refuse(t('EMPLOYEEAPP.LINKS.FEED_GONE', 'This channel is no longer there, or isn’t open to you.')))
  if (type === FeedEnums.FeedType.ChannelGroup) return existing({ state: 'browse.group', params: { cgid: id } })
  return existing(getFeedState({ id, subType }))
}

async function findPost(id: string): Promise<Target> {
  const post = await postClient
    .getPost(id)
    .catch(refuse(t('EMPLOYEEAPP.LINKS.POST_GONE', 'This post is no longer there, or isn’t open to you.')))
  return existing(getViewPostState(post))
}

async function findNotice(id: string): Promise<Target> {
  const whenOver = t('EMPLOYEEAPP.LINKS.NOTICE_OVER', 'This notice is over.')
  const notices = await activeBroadcasts.read().catch(refuse(whenOver))
  if (!notices.some((notice) => notice.id === id)) throw new LaunchRefusal(whenOver)
  return { page: { state: 'browse.home' }, openAbove: () => void broadcastsHelper.openBroadcast(notices, id) }
}

const refuse =
  (whenGone: string) =>
  (failure: unknown): never => {
    throw new LaunchRefusal(
      isGone(failure)
        ? whenGone
        : t('EMPLOYEEAPP.LINKS.NOT_LOADED', 'The link didn’t open. Check your connection and try again.'),
    )
  }

function existing(page: StateReference | null): Target {
  const found = page && findState(page.state, page.params)
  if (!found) throw new LaunchRefusal(t('EMPLOYEEAPP.LINKS.NO_SCREEN', 'This can’t be shown here yet.'))
  return { page: found }
}
