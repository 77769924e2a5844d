import { deviceService } from '~/data/devices/device-service'
import { includeLocationsBelow, type RuleSearch } from '~/data/targets/rule-search'
import { recordMembers, toSentRules } from '~/data/targets/rule-converter'
import type { RulesCriteria } from '~/data/targets/target-rules'
import { userService } from '~/data/users/user-service'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { t } from '~/platform/texts/texts'
import type { BroadcastOutlet, DeviceTargetConfiguration, UserTargetConfiguration } from './broadcast'

/** How many a broadcast reaches, and by which ways. */
export interface Reach {
  total: number
  displays: string[]
}

const { Pinned, ScreenTakeover } = BroadcastEnums.DisplayMode

export const countDevicesReached = (configuration: DeviceTargetConfiguration | null | undefined): Promise<Reach> =>
  count(configuration?.rules, deviceService.getDevicesByRule, () => [
    configuration?.displayOptions?.mode === ScreenTakeover
      ? t('BROADCASTS.LABELS.SCREEN_TAKEOVER', 'Screen Takeover')
      : t('BROADCASTS.LABELS.NOTIFICATION', 'Notification'),
  ])

export const countPeopleReached = (configuration: UserTargetConfiguration | null | undefined): Promise<Reach> =>
  count(configuration?.rules, userService.getUsersByRule, () => {
    const { employeeApp, enterpriseMessenger, email, sms } = configuration?.displayOptions ?? {}
    const inApp =
      employeeApp?.mode === Pinned
        ? t('BROADCASTS.LABELS.APP_PINNED', 'Employee App Pinned Content')
        : t('BROADCASTS.LABELS.APP_NOTIFICATION', 'Employee App Notification')
    return [
      isOn(employeeApp) && inApp,
      isOn(enterpriseMessenger) && t('BROADCASTS.LABELS.MESSENGER', 'Enterprise Messaging'),
      isOn(email) && t('BROADCASTS.LABELS.EMAILS', 'Emails'),
      isOn(sms) && t('BROADCASTS.LABELS.SMS', 'SMS Message'),
    ].filter((name) => name !== false)
  })

const isOn = (outlet: BroadcastOutlet | undefined) => outlet?.enabled ?? outlet?.isEnabled ?? false

/** Without rules it reaches nobody. */
async function count(
  rules: RulesCriteria | null | undefined,
  find: (search: RuleSearch) => PromiseLike<{ size: number }>,
  nameDisplays: () => string[],
): Promise<Reach> {
  if (!rules?.length) return { total: 0, displays: [] }
  const { size } = await find({ rules: includeLocationsBelow(toSentRules(rules, recordMembers)), start: 0, limit: 0 })
  return { total: size, displays: nameDisplays() }
}
