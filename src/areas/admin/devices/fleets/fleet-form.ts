import { linkToDevice } from '../registration/device-link'
import { observable } from 'mobx'
import { deviceRegistrationService } from '~/data/devices/registration/device-registration-service'
import { readRegistrar } from '~/data/devices/registration/registrar'
import type {
  PreregistrationRequest,
  RegistrationPolicy,
  RegistrationRow,
} from '~/data/devices/registration/registration'
import { importSerialNumbers, registerSerialNumbers } from '~/data/devices/registration/serial-numbers'
import type { Tag } from '~/kit/fields/tags'
import { modalService } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { change } from '~/platform/records'
import { readFailure } from '~/platform/requests/failure-texts'
import { itemCount } from '~/platform/texts/item-count'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { createPlacement, isPlaced, readPlacement } from '../registration/placement'
import {
  type BrightSignConfig,
  type CiscoConfig,
  createBrightSignConfig,
  createCiscoConfig,
  isCiscoConfigValid,
} from './player-settings'
import { kindOfPolicyFile, savePolicyFile } from './policy-file'
import { findItem, type RegistrationItem } from './registration-items'

const { ChannelMode, ChannelType, PolicyType, DeploymentMethod } = RAZEnums

export type FleetForm = ReturnType<typeof createFleetForm>

interface FleetFields {
  item: RegistrationItem | null
  isRegistering: boolean
  /** Serial numbers and the like. One of which nothing is heard stays marked. */
  serialTags: Tag[]
  /** Of a file. They say themselves where they belong. */
  importSerialNumbers: RegistrationRow[]
  deviceName: string
  deviceCount: number | null
  brightsignConfig: BrightSignConfig
  ciscocreConfig: CiscoConfig
  /** The displays that an outside account has, and those of them that are to come here. */
  crestronxioConfig: {
    accountId: string
    subscriptionKey: string
    found: CrestronDevice[]
    devices: CrestronDevice[]
  }
}

interface CrestronDevice {
  serial: string
  name: string
}

/** New displays that somebody describes without a code: many at once, or of makers that have ways of their own. */
export function createFleetForm(mode: string) {
  const placement = createPlacement()
  const state = observable<FleetFields>(
    {
      item: findItem(mode) ?? null,
      isRegistering: false,
      ...emptyFields(),
      ciscocreConfig: createCiscoConfig(),
      brightsignConfig: createBrightSignConfig(),
    },
    undefined,
    { deep: false },
  )

  /** What people wrote goes; where displays belong and what they play stays for the next ones. */
  function clear(): void {
    const { timezone, timezoneid, dhcpSettings } = state.brightsignConfig
    change(placement, { description: '', groups: [], tags: [] })
    change(state, {
      ...emptyFields(),
      ciscocreConfig: createCiscoConfig(),
      brightsignConfig: { ...createBrightSignConfig(), timezone, timezoneid, dhcpSettings: dhcpSettings && {} },
    })
  }

  async function preregister(): Promise<void> {
    const { deviceDescription, deviceTags, ...wanted } = readPlacement(placement)
    const request: PreregistrationRequest = {
      ...wanted,
      name: state.deviceName.trim(),
      description: deviceDescription,
      tags: deviceTags,
      provisionCount: state.deviceCount ?? 1,
    }
    const { items } = await deviceRegistrationService.preregisterDevice(request)
    clear()
    notificationHelper.showSuccess(describeNew(items), 5)
  }

  async function registerNumbers(numbers: readonly string[]): Promise<void> {
    const { channelId, ...wanted } = readPlacement(placement)
    const refused = await registerSerialNumbers(numbers, { ...wanted, channelId }, await readRegistrar())
    const begun = numbers.length - refused.length
    if (begun > 0) {
      notificationHelper.showSuccess(
        t('DEVICES.SERIAL.DONE', 'You have successfully started the registration process for {{devices}}', {
          devices: itemCount(begun, 'display'),
        }),
        3,
      )
    }
    if (refused.length === 0) return clear()
    const begunIds = new Set(numbers)
    refused.forEach(({ id }) => begunIds.delete(id))
    const isLeft = ({ serial }: CrestronDevice) => !begunIds.has(serial)
    const { found, devices, ...account } = state.crestronxioConfig
    change(state, {
      serialTags: state.serialTags.filter(({ value = '' }) => !begunIds.has(value)),
      crestronxioConfig: { ...account, found: found.filter(isLeft), devices: devices.filter(isLeft) },
    })
    notificationHelper.showError(
      refused.map(({ id, message }) => `<b>${escapeHtml(id)}</b>: ${escapeHtml(message)}`).join('<br>'),
    )
  }

  async function createFile(type: RegistrationItem): Promise<void> {
    await savePolicyFile({ ...readPlacement(placement), type, ...readPlayerSettings(type, state) })
    clear()
    notificationHelper.showSuccess(kindOfPolicyFile(type).done(), 3)
  }

  async function openWebexDialog(): Promise<void> {
    const { channelId, networkId } = readPlacement(placement)
    const { description, groups, tags } = placement
    await modalService.ask({
      component: 'webexRegistrationUrlModal',
      size: 'md',
      resolve: {
        model: { url: null, channelId, networkId: networkId ?? '', advancedOptions: { description, groups, tags } },
      },
    })
  }

  function send(item: RegistrationItem): Promise<void> {
    if (item === DeploymentMethod.Preregister) return preregister()
    if (item === DeploymentMethod.SerialNumber)
      return registerNumbers(state.serialTags.flatMap(({ value }) => value ?? []))
    if (item === PolicyType.CrestronXiO)
      return registerNumbers(state.crestronxioConfig.devices.map(({ serial }) => serial))
    return item === PolicyType.CiscoWebexShare ? openWebexDialog() : createFile(item)
  }

  return {
    placement,
    state,

    /** What people have chosen to play stays, unless the next displays can't play it. */
    chooseItem(item: RegistrationItem): void {
      change(state, { item })
      if (!isUnattended(item)) return
      const { mode, channel } = placement
      change(placement, {
        mode: mode === ChannelMode.ChannelBrowsing ? ChannelMode.Autoplay : mode,
        channel: channel?.source?.type === ChannelType.Playlist ? channel : null,
      })
    },

    /** Whether people would have to type or read in much again. */
    hasChanges: (): boolean =>
      state.serialTags.length + state.importSerialNumbers.length > 0 || state.deviceName.trim() !== '',

    canRegister(): boolean {
      const { item, isRegistering, serialTags, crestronxioConfig, deviceName, deviceCount, ciscocreConfig } = state
      if (!item || isRegistering) return false
      if (hasRows(state)) return true
      if (!isPlaced(placement)) return false
      if (item === DeploymentMethod.SerialNumber) return serialTags.length > 0
      if (item === PolicyType.CrestronXiO) return crestronxioConfig.devices.length > 0
      if (item === DeploymentMethod.Preregister) return deviceName.trim() !== '' && Boolean(deviceCount)
      return item !== PolicyType.CiscoCRE || isCiscoConfigValid(ciscocreConfig)
    },

    /** What people have filled in stays after a failure. */
    async register(): Promise<void> {
      const { item } = state
      if (!item) return
      if (hasRows(state)) {
        // Goes on in a pane, also when people leave the page.
        void importSerialNumbers(state.importSerialNumbers)
        change(state, { importSerialNumbers: [], serialTags: [] })
        return
      }
      change(state, { isRegistering: true })
      try {
        await send(item)
      } catch (failure) {
        const reason = readFailure(failure)
        notificationHelper.showError([explain(item), reason && escapeHtml(reason)].filter(Boolean).join('<br>'))
      }
      change(state, { isRegistering: false })
    },
  }
}

/** While the rows of a file wait, the form is about them. */
export const hasRows = ({ item, importSerialNumbers: rows }: FleetFields): boolean =>
  item === DeploymentMethod.SerialNumber && rows.length > 0

/** Whether nobody operates such displays. */
export const isUnattended = (item: RegistrationItem | null): boolean =>
  item === DeploymentMethod.MicrosoftTeamsRoom || item === PolicyType.CiscoWebexShare

const emptyFields = () => ({
  serialTags: [],
  importSerialNumbers: [],
  deviceName: '',
  deviceCount: 1,
  crestronxioConfig: { accountId: '', subscriptionKey: '', found: [], devices: [] },
})

/** What only the players of one maker need. */
function readPlayerSettings(
  type: RegistrationItem,
  { brightsignConfig, ciscocreConfig }: FleetFields,
): Partial<RegistrationPolicy> {
  if (type === PolicyType.CiscoCRE) {
    const { version, username, password } = ciscocreConfig
    return { version, protocol: 'https', slot: 1, ...(version === '9.8' && { username, password }) }
  }
  if (type !== PolicyType.BrightSignAutoRun) return {}
  const { ntpServer, timezone, proxyServer, customScript, dhcpSettings } = brightsignConfig
  const { ipAddress, subnetMask, gateway, primaryDns, secondaryDns } = dhcpSettings ?? {}
  return {
    nTPServer: ntpServer,
    timeZone: timezone,
    proxyServer,
    customScript,
    ...(dhcpSettings && {
      dHCPSettings: { iPAddress: ipAddress, subnetMask, gateway, primaryDNS: primaryDns, secondaryDNS: secondaryDns },
    }),
  }
}

/** Each leads to its page. */
function describeNew(devices: readonly { id: string; name: string }[]): string {
  const values = { devices: devices.map(linkToDevice).join(', ') }
  return devices.length > 1
    ? t('DEVICES.PREREGISTER.DONE_MANY', '{{devices}} have been preregistered successfully', values)
    : t('DEVICES.PREREGISTER.DONE', '{{devices}} has been preregistered successfully', values)
}

function explain(item: RegistrationItem): string {
  const isFile = ![DeploymentMethod.Preregister, DeploymentMethod.SerialNumber, PolicyType.CrestronXiO].some(
    (other) => other === item,
  )
  return isFile ? kindOfPolicyFile(item).failed() : t('DEVICES.PREREGISTER.FAILED', 'Failed to preregister the display')
}
