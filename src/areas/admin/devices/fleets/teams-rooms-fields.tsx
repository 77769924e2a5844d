import { Copy } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { channelService } from '~/data/channels/channel-service'
import type { DeviceIntegration } from '~/data/devices/device-integration'
import { Button } from '~/kit/buttons/button'
import { TextLink } from '~/kit/buttons/text-link'
import { Input, InputActionButton } from '~/kit/fields/input'
import { Fact, Facts } from '~/kit/layout/card'
import { useLoaded } from '~/kit/layout/use-loaded'
import { Skeleton } from '~/kit/feedback/skeleton'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import { copyText } from '~/platform/browser/copy-link'
import { isEmpty } from '~/platform/guids'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { isPlaced, type PlacementChoice } from '../registration/placement'
import { PlayingFields } from '../registration/placement-fields'
import { createTeamsRooms } from './teams-rooms'

/** The ID that somebody enters in the rooms' administration, and what all of them play. */
export const TeamsRooms = observer(function TeamsRooms({ placement }: { placement: PlacementChoice }) {
  const [rooms] = useState(createTeamsRooms)
  useEffect(() => void rooms.load(), [rooms])
  const { integration, hasFailed, isChanging } = rooms.state
  if (hasFailed) {
    return (
      <LoadFailure
        text={t('DEVICES.TEAMS_ROOMS.NOT_READ', 'The ID couldn’t be read.')}
        onTryAgain={() => void rooms.load()}
      />
    )
  }
  if (integration === undefined) return <Skeleton height={160} />
  if (integration === null) {
    return (
      <>
        <PlayingFields placement={placement} isUnattended />
        <div>
          <Button loading={isChanging} disabled={!isPlaced(placement)} onClick={() => void rooms.create(placement)}>
            {t('DEVICES.TEAMS_ROOMS.CREATE', 'Create ID')}
          </Button>
        </div>
      </>
    )
  }
  return (
    <>
      <Input label={t('DEVICES.TEAMS_ROOMS.ID', 'Microsoft Teams Rooms ID')} value={integration.integrationId} readOnly>
        <InputActionButton
          orientation="right"
          icon={Copy}
          aria-label={t('COMMON.ACTIONS.COPY', 'Copy')}
          onClick={() => void copyText(integration.integrationId ?? '')}
        />
      </Input>
      <Facts>
        <Fact name={t('DEVICES.TEAMS_ROOMS.PLAY', 'The rooms play:')}>
          <PlaybackAssignment key={integration.id} integration={integration} />
        </Fact>
      </Facts>
      <div className={wrappingRow}>
        <Button category="blind" loading={isChanging} onClick={() => void rooms.regenerate()}>
          {t('DEVICES.TEAMS_ROOMS.REGENERATE_ID', 'Regenerate ID')}
        </Button>
        <Button category="blind" disabled={isChanging} onClick={() => void rooms.disable()}>
          {t('DEVICES.TEAMS_ROOMS.DISABLE_ID', 'Disable ID')}
        </Button>
      </div>
    </>
  )
})

function PlaybackAssignment({ integration }: { integration: DeviceIntegration }) {
  const { channelPublishMode, channelId = '' } = integration
  const isSingle = channelPublishMode === 'Single'
  const { result: name, hasFailed } = useLoaded(async () =>
    isSingle && !isEmpty(channelId) ? (await channelService.getChannel(channelId))?.name : undefined,
  )
  if (!isSingle) return t('DEVICES.TEAMS_ROOMS.ALL', 'All published channels')
  if (isEmpty(channelId)) return t('EMPLOYEEAPP.CHANNELS.LABELS.NO_CHANNEL', 'No channel')
  const text = name ?? (hasFailed ? t('DEVICES.TEAMS_ROOMS.ONE', 'One channel') : '…')
  const href = routerService.getHref('channels.edit', { id: channelId })
  return href ? <TextLink href={href} text={text} /> : text
}
