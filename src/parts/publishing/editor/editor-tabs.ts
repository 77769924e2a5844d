import { isOn } from '~/data/channels/channel-helper'
import { readChannelType } from '~/data/channels/labels'
import { libraryService } from '~/data/library/library-service'
import { isPublishedSource, type PublishedSource, type PublishingEditorSource } from '~/data/publishing/editor-source'
import { publishingService } from '~/data/publishing/publishing-service'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isEmpty } from '~/platform/guids'
import { criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { forms } from '../forms'
import type { ReadCount } from './tab-counts'

export type PublishingTab =
  | 'device'
  | 'user'
  | 'app'
  | 'web'
  | 'employeeapp'
  | 'singlechannel'
  | 'channel'
  | 'channelgroup'
  | 'content'

const { ChannelGroupDevicePublishing, ChannelWebPublishing, EmployeeAppModule } = FeatureEnums.Feature

/**
 * Where something is published, or what reaches somebody or something. Whoever has a web page keeps its tab, to switch it
 * off, also where there are none any more.
 */
export function listTabs(source: PublishingEditorSource, isOnWeb: boolean): PublishingTab[] {
  const isChannel = source.type === 'channel'
  if (isPublishedSource(source)) {
    return choose({
      device: Boolean(forms.device) && (isChannel || isOn(ChannelGroupDevicePublishing)),
      user: Boolean(forms.user),
      app: Boolean(forms.app) && isPlaylist(source),
      web: isChannel && (isOnWeb || isOn(ChannelWebPublishing)),
      employeeapp: Boolean(forms.employeeapp) && isChannel && isOn(EmployeeAppModule),
    })
  }
  const isSingle = source.singleChannel === true
  return choose({
    singlechannel: isSingle,
    channel: !isSingle,
    channelgroup: !isSingle,
    content: source.type === 'device',
  })
}

const choose = (offered: Partial<Record<PublishingTab, boolean>>): PublishingTab[] =>
  (Object.keys(offered) as PublishingTab[]).filter((tab) => offered[tab])

export const isPlaylist = (source: PublishedSource): boolean =>
  source.type === 'channel' && readChannelType(source.sourceObj.type) === RAZEnums.ChannelType.Playlist

export const getTabLabels = (): Record<PublishingTab, string> => ({
  device: t('PUBLISHING.LABELS.DISPLAYS', 'Displays'),
  user: t('PUBLISHING.LABELS.PEOPLE', 'People'),
  app: t('PUBLISHING.TABS.CHATS', 'Chats'),
  web: t('PUBLISHING.TABS.WEB', 'Web page'),
  employeeapp: t('PUBLISHING.TABS.EMPLOYEE_APP', 'Employee app'),
  singlechannel: t('COMMON.RESOURCES.CHANNEL', 'Channel'),
  channel: t('COMMON.RESOURCES.CHANNELS', 'Channels'),
  channelgroup: t('COMMON.RESOURCES.CHANNEL_GROUPS', 'Channel groups'),
  content: t('PUBLISHING.TABS.CONTENTS', 'Contents'),
})

/** The numbers beside the names of the tabs: single displays and people, also where a group or a place stands for them. */
export function countersOf(source: PublishingEditorSource): Partial<Record<PublishingTab, ReadCount>> {
  const { id, type } = source
  if (isPublishedSource(source)) {
    return {
      device: () => publishingService.getDevices(id, onlyCount()).map(sizeOf),
      user: () => publishingService.getUsers(id, onlyCount()).map(sizeOf),
      ...(isPlaylist(source) && {
        app: () => publishingService.getAppPublishingTargets(onlyCount({ channelid: id })).map(sizeOf),
      }),
      ...(type === 'channel' && {
        web: () => publishingService.getWebPublishingConfig(id).map(({ enabled }) => enabled),
      }),
    }
  }
  const countSources = (sourcetypes: string) => () =>
    publishingService.getSources(id, onlyCount({ targettype: type, sourcetypes, resolvemembership: true })).map(sizeOf)
  return {
    ...(source.singleChannel
      ? { singlechannel: async () => (isEmpty(source.channelId) ? 0 : 1) }
      : { channel: countSources('channel'), channelgroup: countSources('channelgroup') }),
    ...(type === 'device' && {
      content: () => libraryService.getContentAllocations(id, type, onlyCount()).map(sizeOf),
    }),
  }
}

const onlyCount = (filters: Record<string, string | boolean> = {}) =>
  criteriaHelper.withFilters({ maxResults: 0 }, filters)
const sizeOf = ({ size }: { size: number }) => size
