import { observable } from 'mobx'
import type { DeviceIntegration, NewDeviceIntegration } from '~/data/devices/device-integration'
import { deviceService } from '~/data/devices/device-service'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { modalService } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { type PlacementChoice, readPlacement } from '../registration/placement'

const type = RAZEnums.DeploymentMethod.MicrosoftTeamsRoom

type Playing = Pick<NewDeviceIntegration, 'channelPublishMode' | 'channelPlaybackMode' | 'channelId'>

/** The one ID by which all rooms of the account register themselves. A new one ends the one before. */
export function createTeamsRooms() {
  const state = observable(
    {
      /** Null when there is none. */
      integration: undefined as DeviceIntegration | null | undefined,
      hasFailed: false,
      isChanging: false,
    },
    undefined,
    { deep: false },
  )

  async function create({ channelPublishMode, channelPlaybackMode, channelId }: Playing): Promise<void> {
    const isSingle = channelPublishMode === 'Single'
    change(state, { isChanging: true })
    try {
      const integration = await deviceService.createDeviceIntegration({
        name: 'Microsoft Teams Room Integration',
        type,
        channelPublishMode,
        ...(isSingle ? { channelId } : { channelPlaybackMode }),
      })
      change(state, { integration })
    } catch {
      notificationHelper.showError(
        t('DEVICES.TEAMS_ROOMS.NOT_CREATED', 'The ID couldn’t be created. Please try again.'),
      )
    }
    change(state, { isChanging: false })
  }

  return {
    state,

    async load(): Promise<void> {
      change(state, { hasFailed: false })
      try {
        const [integration] = await deviceService.getDeviceIntegrations({
          limit: 1,
          filters: [{ key: 'types', value: type }],
        })
        change(state, { integration: integration?.integrationId ? integration : null })
      } catch {
        // To offer a new one now would end the ID that all rooms use.
        change(state, { hasFailed: true })
      }
    },

    create: (placement: PlacementChoice): Promise<void> => create(readPlacement(placement)),

    /** What the rooms play stays. */
    async regenerate(): Promise<void> {
      const { integration } = state
      const isSure = await modalService.confirm({
        title: t('DEVICES.TEAMS_ROOMS.REGENERATE_ID', 'Regenerate ID'),
        content: t(
          'DEVICES.TEAMS_ROOMS.REGENERATE_TEXT',
          'The regeneration of the ID will invalidate the current one. Do you wish to proceed?',
        ),
        confirmLabel: t('DEVICES.TEAMS_ROOMS.REGENERATE', 'Regenerate'),
      })
      if (!isSure || !integration) return
      await create(
        integration.channelPublishMode === 'Single'
          ? integration
          : { channelPublishMode: 'Multiple', channelPlaybackMode: RAZEnums.ChannelMode.Autoplay },
      )
    },

    async disable(): Promise<void> {
      const isSure = await modalService.confirm({
        title: t('DEVICES.TEAMS_ROOMS.DISABLE_ID', 'Disable ID'),
        content: t('DEVICES.TEAMS_ROOMS.DISABLE_TEXT', 'You are about to disable the MTR ID. Do you wish to continue?'),
        confirmLabel: t('DEVICES.TEAMS_ROOMS.DISABLE', 'Disable'),
        isDestructive: true,
      })
      if (!isSure) return
      change(state, { isChanging: true })
      try {
        await deviceService.batchDeleteDeviceIntegrations({ types: [type] })
        change(state, { integration: null })
      } catch {
        notificationHelper.showError(
          t('DEVICES.TEAMS_ROOMS.NOT_DISABLED', 'The ID couldn’t be disabled. Please try again.'),
        )
      }
      change(state, { isChanging: false })
    },
  }
}
