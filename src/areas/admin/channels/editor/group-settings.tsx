import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { ChannelGroup } from '~/data/channels/channel'
import { channelGroupActionHelper } from '~/data/channels/channel-group-action-helper'
import { channelGroupService } from '~/data/channels/channel-group-service'
import { getChannelGroupPicture } from '~/data/channels/channel-picture'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { TextArea } from '~/kit/fields/text-area'
import { PageSection } from '~/kit/layout/page-parts'
import { Thumbnail } from '~/kit/media/thumbnail'
import { cssColorOf } from '~/kit/styles/color'
import { createDraft } from '~/parts/editing/draft'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { form } from '~/parts/editing/editing.css'
import { NetworkPickerInput } from '~/parts/locations/network-picker-input'
import { modalService } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { useGroupNameCheck } from '../group-name-check'
import * as styles from './editor-page.css'
import { useOpenGroup } from './open-group'

/** What people settle about a channel group itself. */
export default observer(function ChannelGroupSettings() {
  const group = useOpenGroup()
  const [draft] = useState(() =>
    createDraft(readSettings(group), ({ before, after }) =>
      channelGroupService.updateChannelGroup(group.id, { before, after: { ...after, name: after.name.trim() } }),
    ),
  )
  const { model, saved } = draft
  const nameCheck = useGroupNameCheck(model.name, saved.name)
  const hasName = model.name.trim() !== ''
  const remove = async () => {
    if (!(await channelGroupActionHelper.deleteGroup(group))) return
    // There is nothing left that could be saved.
    draft.undo()
    void routerService.goTo({ state: 'channels.directory.groups' }, { location: 'replace' })
  }
  return (
    <div className={form}>
      <PageSection>
        <div className={styles.look}>
          <Thumbnail
            size={72}
            kind="channel-group"
            imageSrc={getChannelGroupPicture(model)}
            iconColor={model.backgroundColor && cssColorOf(model.backgroundColor)}
          />
          <Button category="blind" size="small" onClick={() => void chooseBackground(model)}>
            {t('CHANNELS.GROUPS.ACTIONS.CHANGE_BACKGROUND', 'Change background')}
          </Button>
        </div>
        <Input
          label={t('COMMON.LABELS.NAME', 'Name')}
          labelRequired
          value={model.name}
          maxLength={100}
          error={hasName ? nameCheck.error : t('CHANNELS.ERRORS.NO_NAME', 'Type a name.')}
          onChange={(event) => change(model, { name: event.target.value })}
        />
        <TextArea
          label={t('COMMON.LABELS.DESCRIPTION', 'Description')}
          value={model.caption}
          onChange={(event) => change(model, { caption: event.target.value })}
        />
        <NetworkPickerInput
          label={t('COMMON.LABELS.LOCATION', 'Location')}
          network={model.networkId ? { id: model.networkId } : null}
          onChange={({ network }) => change(model, { networkId: network?.id })}
        />
      </PageSection>
      <PageSection title={t('CHANNELS.GROUPS.LABELS.DELETE', 'Delete this group')}>
        <p>{t('CHANNELS.GROUPS.LABELS.DELETE_HINT', 'Its channels stay, but are no longer published through it.')}</p>
        <Button category="destructive" className={styles.deleteButton} onClick={() => void remove()}>
          {t('COMMON.ACTIONS.DELETE', 'Delete')}
        </Button>
      </PageSection>
      <DraftSaveBar draft={draft} isDisabled={!hasName || nameCheck.isRunning || nameCheck.error !== undefined} />
    </div>
  )
})

const readSettings = ({
  name,
  caption = '',
  networkId,
  backgroundColor,
  backgroundURL,
  customBackgroundResourceId,
}: ChannelGroup) => ({ name, caption, networkId, backgroundColor, backgroundURL, customBackgroundResourceId })

type Background = Pick<ChannelGroup, 'backgroundColor' | 'backgroundURL' | 'customBackgroundResourceId'>

async function chooseBackground(model: Background): Promise<void> {
  const { backgroundColor, backgroundURL, customBackgroundResourceId } = model
  const channelGroup: Background = { backgroundColor, backgroundURL, customBackgroundResourceId }
  try {
    const resolve = { channelGroup }
    await modalService.openCustom({ component: 'editChannelGroupIconModal', size: 'ovui-workflow', resolve })
    change(model, channelGroup)
  } catch (reason) {
    if (reason !== undefined) notificationHelper.showError()
  }
}
