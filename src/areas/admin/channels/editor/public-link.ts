import { observable, runInAction } from 'mobx'
import type { Channel } from '~/data/channels/channel'
import { publicChannelService } from '~/data/channels/public-channel-service'
import { changeAtOnce } from '~/platform/optimistic'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { t } from '~/platform/texts/texts'

export interface PublicLink {
  /** The switch; for a moment it may say what the server hasn't done yet. */
  readonly isOn: boolean
  readonly url: string | undefined
  readonly isChanging: boolean
  /** Takes the switch's new position. */
  sharingLinkClick(isOn: boolean): Promise<void>
}

/** The link by which the whole world sees a channel. It is made, and taken away, at once. */
export function createPublicLink({ id, sharing }: Pick<Channel, 'id' | 'sharing'>): PublicLink {
  const link = observable({
    isOn: Boolean(sharing?.url && sharing.active),
    isChanging: false,
    // Without its key, a link can't be switched off again.
    sharing: { ...sharing },
  })

  async function enable(): Promise<void> {
    const { key } = await publicChannelService.enablePublicChannelLink({ id })
    if (!key) throw new Error('The server has made no link.')
    const url = address`${configurationService.getSharedPublicChannelLinkBaseUrl()}/${key}`
    runInAction(() => void (link.sharing = { active: true, url, sharedkey: key }))
  }
  async function disable(): Promise<void> {
    if (!(await publicChannelService.disablePublicChannelLink({ id }, link.sharing.sharedkey)))
      throw new Error('The link still leads to the channel.')
    runInAction(() => void (link.sharing = {}))
  }
  return {
    get isOn() {
      return link.isOn
    },
    get url() {
      return link.isOn ? link.sharing.url : undefined
    },
    get isChanging() {
      return link.isChanging
    },
    async sharingLinkClick(isOn) {
      if (link.isChanging) return
      runInAction(() => void (link.isChanging = true))
      await changeAtOnce(link, { isOn }, isOn ? enable : disable, {
        failure: isOn
          ? t('CHANNELS.SHARING.ERRORS.NOT_ON', 'The public link couldn’t be switched on. Please try again.')
          : t('CHANNELS.SHARING.ERRORS.NOT_OFF', 'The public link is still on. Please try again.'),
      })
      runInAction(() => void (link.isChanging = false))
    },
  }
}
