import { ScanEye } from 'lucide-react'
import type { IconShape } from '~/kit/icons/icon'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { featureService } from '~/platform/features/feature-service'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'

const { PolicyType, DeploymentMethod } = RAZEnums

/** What somebody registers: displays of a maker, those that read a file, or displays by what is built into them. */
export type RegistrationItem = ValueOf<typeof PolicyType> | ValueOf<typeof DeploymentMethod>

interface Item {
  value: RegistrationItem
  label: string
  icon: IconShape
}

/** What there is for this account and person: what suits any display first, then by name. */
export function getRegistrationItems(): Item[] {
  const { getFeature, isFeatureSupported } = featureService
  const { CrestronXiORegistration, ModuleReservationsIot } = FeatureEnums.Feature
  const hasRooms = isFeatureSupported(PlatformEnums.Features.MicrosoftTeamsRoom) && mayManageRooms()
  const items: (Item | false)[] = [
    {
      value: PolicyType.BrightSignAutoRun,
      label: t('DEVICES.ITEMS.BRIGHTSIGN', 'BrightSign Package'),
      icon: 'icon-brightsign',
    },
    {
      value: PolicyType.ChromeDeviceManagement,
      label: t('DEVICES.ITEMS.CHROME', 'Chrome CDM Policy'),
      icon: 'icon-chrome',
    },
    {
      value: PolicyType.CiscoCRE,
      label: t('DEVICES.ITEMS.CISCO_MACRO', 'Cisco Collaboration Endpoint Macro'),
      icon: 'icon-cisco',
    },
    {
      value: PolicyType.CiscoWebexShare,
      label: t('DEVICES.ITEMS.WEBEX', 'Cisco Webex Share / Room Phone'),
      icon: 'icon-cisco',
    },
    getFeature(CrestronXiORegistration) === true && {
      value: PolicyType.CrestronXiO,
      label: t('DEVICES.ITEMS.CRESTRON', 'Crestron XiO'),
      icon: 'icon-crestron',
    },
    hasRooms && {
      value: DeploymentMethod.MicrosoftTeamsRoom,
      label: t('DEVICES.ITEMS.TEAMS_ROOMS', 'Microsoft Teams Rooms'),
      icon: 'icon-ms-teams',
    },
    {
      value: DeploymentMethod.Preregister,
      label: t('DEVICES.ITEMS.PREREGISTER', 'Preregister Displays'),
      icon: 'icon-check-circle',
    },
    {
      value: DeploymentMethod.SerialNumber,
      label: t('DEVICES.ITEMS.SERIAL_NUMBER', 'Register with Serial / MAC / Vendor ID(s)'),
      icon: 'icon-pound',
    },
    getFeature(ModuleReservationsIot) === true && {
      value: PolicyType.Synaptics,
      label: t('DEVICES.ITEMS.SYNAPTICS', 'Synaptics Vision'),
      icon: ScanEye,
    },
  ]
  const network: Item = {
    value: PolicyType.Network,
    label: t('DEVICES.ITEMS.NETWORK', 'Network Policy'),
    icon: 'icon-global',
  }
  return [network, ...items.filter((item) => item !== false).toSorted((a, b) => (a.label < b.label ? -1 : 1))]
}

/** All rooms of the account share one registration. */
const mayManageRooms = () =>
  permissionHelper.isPortalAdmin() || permissionHelper.isAccountsAdmin() || permissionHelper.isAccountOwner()

/** The item that a link asks for. Other words only lead to the form. */
export function findItem(mode: string): RegistrationItem | undefined {
  const value = byMode[mode]
  return getRegistrationItems().find((item) => item.value === value)?.value
}

const byMode: Readonly<Record<string, RegistrationItem | undefined>> = {
  chromecdm: PolicyType.ChromeDeviceManagement,
  brightsign: PolicyType.BrightSignAutoRun,
  ciscocre: PolicyType.CiscoCRE,
  crestronxio: PolicyType.CrestronXiO,
  preregister: DeploymentMethod.Preregister,
  serialnumber: DeploymentMethod.SerialNumber,
  [DeploymentMethod.MicrosoftTeamsRoom]: DeploymentMethod.MicrosoftTeamsRoom,
}
