import { useState } from 'react'
import { getChannelPicture } from '~/data/channels/channel-picture'
import { channelService } from '~/data/channels/channel-service'
import { translateChannelType } from '~/data/channels/labels'
import { deviceService } from '~/data/devices/device-service'
import { modalHelper } from '~/data/dialogs/modal-helper'
import type { ReachedSource } from '~/data/publishing/editor-source'
import { Button } from '~/kit/buttons/button'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { Thumbnail } from '~/kit/media/thumbnail'
import { grow, wideRow } from '~/kit/styles/arranging.css'
import { bold, cutOff, soft } from '~/kit/styles/text.css'
import { isEmpty } from '~/platform/guids'
import { tellOutcome } from '~/platform/requests/tell-outcome'
import { t } from '~/platform/texts/texts'
import type { PublishingFormProps } from './forms'

/** The only channel of a display. Whoever looks after the display chooses another one here, which it shows at once. */
export default function OnlyChannelForm({ source, isReadOnly }: PublishingFormProps<ReachedSource>) {
  const [isSaving, setIsSaving] = useState(false)
  const save = async (channelId: string) => {
    setIsSaving(true)
    const channelConfiguration = { publishMode: 'Single', channelId } as const
    await tellOutcome(deviceService.updateDeviceConfig(source.id, { channelConfiguration }))
    setIsSaving(false)
  }
  return <OnlyChannel source={source} isDisabled={isReadOnly} isSaving={isSaving} onChange={(id) => void save(id)} />
}

interface Props {
  source: Pick<ReachedSource, 'channelId' | 'networkId' | 'selectChannelOptions'>
  isDisabled?: boolean
  isSaving?: boolean
  onChange(channelId: string): void
}

/** The channel that a display shows as its only one, with the way to another. The caller saves it. */
export function OnlyChannel({ source, isDisabled = false, isSaving, onChange }: Props) {
  const { channelId = '', networkId, selectChannelOptions: options } = source
  const choose = async () => {
    const channel: { id?: string | number } = { id: channelId }
    try {
      await modalHelper.openAssignChannelModal({ channel, networkId, singleChannel: true, options })
    } catch {
      return
    }
    const chosen = String(channel.id ?? '')
    if (chosen && chosen !== channelId) onChange(chosen)
  }
  return (
    <div className={wideRow}>
      {isEmpty(channelId) ? (
        <p className={`${grow} ${soft}`}>
          {t('PUBLISHING.ONLY_CHANNEL.NONE', 'It has no channel yet, so it shows nothing.')}
        </p>
      ) : (
        <ShownChannel key={channelId} id={channelId} />
      )}
      {!isDisabled && (
        <Button category="blind" size="small" loading={isSaving} onClick={() => void choose()}>
          {isEmpty(channelId)
            ? t('CHANNELS.ACTIONS.CHOOSE', 'Choose channel')
            : t('PUBLISHING.ONLY_CHANNEL.CHANGE', 'Change')}
        </Button>
      )}
    </div>
  )
}

function ShownChannel({ id }: { id: string }) {
  const { result: channel, hasFailed, reload } = useLoaded(() => channelService.getChannel(id))
  if (channel)
    return (
      <>
        <Thumbnail size={56} kind="channel" imageSrc={getChannelPicture(channel)} />
        <span className={grow}>
          <bdi className={`${bold} ${cutOff}`} style={{ display: 'block' }}>
            {channel.name}
          </bdi>
          <span className={soft}>{translateChannelType(channel.type)}</span>
        </span>
      </>
    )
  if (!hasFailed && channel !== null)
    return (
      <>
        <Skeleton width={56} height={56} borderRadius={12} />
        <span className={grow}>
          <SkeletonText width={120} />
        </span>
      </>
    )
  return (
    <p className={`${grow} ${soft}`}>
      {t('PUBLISHING.ONLY_CHANNEL.UNKNOWN', 'Its channel can’t be shown: it is gone, or others look after it.')}{' '}
      <Button category="link" size="small" onClick={reload}>
        {t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
      </Button>
    </p>
  )
}
