import { observer } from 'mobx-react-lite'
import type { Channel } from '~/data/channels/channel'
import { channelGroupService } from '~/data/channels/channel-group-service'
import { Button } from '~/kit/buttons/button'
import { ColorField } from '~/kit/fields/color-field'
import { Input } from '~/kit/fields/input'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { TagInput } from '~/kit/fields/tag-input'
import { PageSection } from '~/kit/layout/page-parts'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { cssColorOf, storedColorOf } from '~/kit/styles/color'
import { mediaQueries } from '~/kit/styles/tokens'
import { ChannelThumbnail } from '~/parts/channels/channel-thumbnail'
import type { Draft } from '~/parts/editing/draft'
import { NetworkPickerInput } from '~/parts/locations/network-picker-input'
import { RazTemplateSelector } from '~/parts/playlists/template-selector'
import { modalService } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { ChannelOverview } from './channel-overview'
import * as styles from './editor-page.css'

interface Props {
  channel: Channel
  draft: Draft<ChannelOverview>
  /** Only a playlist divides the screen, and shows a colour where nothing covers it. */
  isPlaylist: boolean
}

/** What people settle about a channel itself. Its picture is saved at once, the rest with the page. */
export const EditChannelOverviewForm = observer(function EditChannelOverviewForm({
  channel,
  draft,
  isPlaylist,
}: Props) {
  const { model, saved } = draft
  const isDesk = useMediaQuery(mediaQueries.tabletLandscape)
  return (
    <PageSection>
      <div className={styles.look}>
        <ChannelThumbnail channel={channel} size={72} />
        <Button category="blind" size="small" onClick={() => void editThumbnailClick(channel)}>
          {t('CHANNELS.ACTIONS.CHANGE_PICTURE', 'Change picture')}
        </Button>
      </div>
      <Input
        // On a phone the keyboard would cover half of the page.
        autoFocus={isDesk}
        label={t('COMMON.LABELS.NAME', 'Name')}
        labelRequired
        value={model.name}
        maxLength={100}
        error={model.name.trim() ? undefined : t('CHANNELS.ERRORS.NO_NAME', 'Type a name.')}
        onChange={(event) => change(model, { name: event.target.value })}
      />
      <NetworkPickerInput
        label={t('COMMON.LABELS.LOCATION', 'Location')}
        network={model.networkId ? { id: model.networkId } : null}
        onChange={({ network }) => change(model, { networkId: network?.id })}
      />
      <TagInput<SuggestionRow>
        label={t('COMMON.RESOURCES.CHANNEL_GROUPS', 'Channel groups')}
        placeholder={t('CHANNELS.GROUPS.ACTIONS.ADD_TO', 'Add to a group')}
        invalidText={t('CHANNELS.GROUPS.ERRORS.UNKNOWN', 'There is no such group here.')}
        suggestsAtOnce
        tags={model.groups}
        onChange={(groups) => change(model, { groups })}
        retrieveItemsAsync={findGroups}
      />
      {isPlaylist && (
        <>
          <RazTemplateSelector
            current={saved.screen.template}
            value={model.screen.template}
            onChange={(template) => void onDeviceTemplateChange(draft, template)}
          />
          <ColorField
            label={t('PLAYLISTS.LABELS.BACKGROUND', 'Background color')}
            hint={t('PLAYLISTS.LABELS.BACKGROUND_HINT', 'Shows where no content covers the screen.')}
            clearable
            value={cssColorOf(model.backgroundColor ?? '')}
            onChange={(color) => change(model, { backgroundColor: storedColorOf(color) })}
          />
        </>
      )}
    </PageSection>
  )
})

/** Those of the current location in which people may put channels. */
const findGroups = (keywords: string, { start, limit }: { start: number; limit: number }) =>
  channelGroupService
    .getChannelGroups({
      keywords,
      start,
      limit,
      sortBy: 'name',
      field: 'id,name',
      filters: [{ key: 'minpermission', value: 'rwd' }],
    })
    .map(({ items, size }) => ({ size, items: items.map(({ id, name }) => ({ id, name })) }))

async function editThumbnailClick({
  id,
  type,
  iconColor,
  customThumbnailResourceId,
  thumbnailURL,
  updatedAt,
}: Channel) {
  const channel = { id, type, iconColor, customThumbnailResourceId, thumbnailURL, updatedAt }
  try {
    await modalService.openCustom({ component: 'editChannelIconModal', size: 'ovui-workflow', resolve: { channel } })
    notificationHelper.showSuccess()
  } catch (reason) {
    if (reason !== undefined) notificationHelper.showError()
  }
}

/** What plays in several zones needs a place once there is only one. People who can't decide keep what they have. */
async function onDeviceTemplateChange(
  { model, saved }: Draft<ChannelOverview>,
  template: ChannelOverview['screen']['template'],
): Promise<void> {
  const currentTemplate = saved.screen.template
  if (template || !currentTemplate || !model.screen.template) {
    if (template || model.screen.template) change(model, { screen: { template } })
    return
  }
  const answer = await modalService.ask({
    component: 'editChannelDeviceTemplateConfirmationModal',
    size: 'ovui-modal-confirmation',
    resolve: { currentTemplate },
  })
  if (answer) change(model, { screen: { whatStays: answer === 'delete' ? 'defaultZone' : 'all' } })
}
