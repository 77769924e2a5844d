import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { LiveChannel } from '~/data/channels/live-channel'
import { liveChannelService } from '~/data/channels/live-channel-service'
import { useLoaded } from '~/kit/layout/use-loaded'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'
import { createDraft } from '~/parts/editing/draft'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { LoadingForm } from '~/parts/editing/editor-states'
import { ChannelLiveConfigureForm } from './live-form'
import { isConfigurationComplete, readLiveConfiguration, saveConfiguration } from './live-configuration'
import { useOpenChannel } from './open-channel'

/** What a live channel shows, and where its programme comes from. */
export default function EditLiveEdit() {
  const { id } = useOpenChannel()
  const { result: channel, hasFailed, reload } = useLoaded(() => liveChannelService.getLiveChannel(id))
  if (channel) return <Configuration channel={channel} />
  if (channel === undefined && !hasFailed) return <LoadingForm />
  return <LoadFailure text={t('CHANNELS.LIVE.ERRORS.NOT_LOADED', 'The streams didn’t load.')} onTryAgain={reload} />
}

const Configuration = observer(function Configuration({ channel }: { channel: LiveChannel }) {
  const [draft] = useState(() =>
    createDraft(readLiveConfiguration(channel), (change) => saveConfiguration(channel.id, change)),
  )
  return (
    <>
      <ChannelLiveConfigureForm configuration={draft.model} />
      <DraftSaveBar draft={draft} isDisabled={!isConfigurationComplete(draft.model)} />
    </>
  )
})
