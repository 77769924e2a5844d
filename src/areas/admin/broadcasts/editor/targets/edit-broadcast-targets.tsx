import { observer } from 'mobx-react-lite'
import type { UserDisplayOptions } from '~/data/broadcasts/broadcast'
import type { BroadcastDeviceTarget, BroadcastTargets, BroadcastUserTarget } from '~/data/broadcasts/broadcast-targets'
import { FieldFrame } from '~/kit/fields/field-frame'
import { RadioGroup } from '~/kit/fields/radio-group'
import { Select } from '~/kit/fields/select'
import { Switch } from '~/kit/fields/switch'
import { stack, widerStack } from '~/kit/styles/arranging.css'
import { soft, text } from '~/kit/styles/text.css'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { BroadcastLocation } from '../broadcast-editor'
import { isUserTargetValid } from './target-choices'
import { deviceKind, userKind } from './target-kinds'
import { TargetsSection } from './targets-section'

interface Props {
  /** An observable record. It is changed in place. */
  targets: BroadcastTargets
  /** Whose displays and people "All" are. */
  location: BroadcastLocation
  /** Values of `UserPermissionType`. Without them, nobody knows better than the server. */
  permissions?: readonly string[]
  options?: { hideHeader?: boolean; hideHeaderDescription?: boolean }
  onChange?(change: { targets: BroadcastTargets }): void
}

const { CanTargetToDevice, CanTargetToUser } = BroadcastEnums.UserPermissionType
const { Banner, Notification, Pinned, ScreenTakeover } = BroadcastEnums.DisplayMode

/** Whom a message reaches, and in which ways. */
export const EditBroadcastTargets = observer(function EditBroadcastTargets({
  targets,
  location,
  permissions,
  options = {},
  onChange,
}: Props) {
  const fireOnChange = () => onChange?.({ targets })
  const { device, user } = targets
  const isMissing = (permission: string) => permissions !== undefined && !permissions.includes(permission)
  return (
    <div className={widerStack}>
      {!options.hideHeader && (
        <div>
          <h3 className={text.heading4}>{t('BROADCASTS.TARGETS.TITLE', 'Whom does it reach?')}</h3>
          {!options.hideHeaderDescription && (
            <p className={soft}>
              {t('BROADCASTS.TARGETS.DESCRIPTION', 'Choose displays, people, or both. Nobody else gets it.')}
            </p>
          )}
        </div>
      )}
      <TargetsSection
        kind={deviceKind}
        target={device}
        location={location}
        isReadOnly={isMissing(CanTargetToDevice)}
        onChange={fireOnChange}
      >
        <DeviceModeField device={device} onChange={fireOnChange} />
      </TargetsSection>
      <TargetsSection
        kind={userKind}
        target={user}
        location={location}
        isReadOnly={isMissing(CanTargetToUser)}
        onChange={fireOnChange}
      >
        <UserDisplayFields user={user} onChange={fireOnChange} />
      </TargetsSection>
    </div>
  )
})

const DeviceModeField = observer(function DeviceModeField({
  device,
  onChange,
}: {
  device: BroadcastDeviceTarget
  onChange(): void
}) {
  return (
    <RadioGroup
      label={t('BROADCASTS.TARGETS.ON_DISPLAYS', 'On displays')}
      options={[
        {
          value: Notification,
          label: t('BROADCASTS.LABELS.NOTIFICATION', 'Notification'),
          hint: t('BROADCASTS.TARGETS.NOTIFICATION_HINT', 'Over what the display shows'),
        },
        {
          value: ScreenTakeover,
          label: t('BROADCASTS.LABELS.SCREEN_TAKEOVER', 'Screen Takeover'),
          hint: t('BROADCASTS.TARGETS.TAKEOVER_HINT', 'In place of everything else'),
        },
      ]}
      value={device.mode}
      onChange={(mode) => {
        change(device, { mode })
        onChange()
      }}
    />
  )
})

const UserDisplayFields = observer(function UserDisplayFields({
  user,
  onChange,
}: {
  user: BroadcastUserTarget
  onChange(): void
}) {
  const { displayOptions: ways } = user
  const turn = (way: keyof UserDisplayOptions, enabled: boolean) => {
    change(user, { displayOptions: { ...ways, [way]: { ...ways[way], enabled } } })
    onChange()
  }
  const drawSwitch = (way: keyof UserDisplayOptions, label: string) => (
    <Switch label={label} checked={ways[way]?.enabled ?? false} onChange={(enabled) => turn(way, enabled)} />
  )
  return (
    <FieldFrame
      isGroup
      label={t('BROADCASTS.TARGETS.WAYS', 'How people hear of it')}
      error={
        !isUserTargetValid(user) && t('BROADCASTS.TARGETS.NO_WAY', 'Choose at least one way, or nobody hears of it.')
      }
    >
      {(names) => (
        <div role="group" {...names} className={stack}>
          {drawSwitch('employeeApp', t('BROADCASTS.TARGETS.APP', 'Employee app'))}
          {ways.employeeApp?.enabled && (
            <Select
              aria-label={t('BROADCASTS.TARGETS.IN_APP', 'In the employee app')}
              options={[
                {
                  value: Notification,
                  label: t('BROADCASTS.LABELS.NOTIFICATION', 'Notification'),
                  hint: t('BROADCASTS.TARGETS.APP_NOTIFICATION_HINT', 'Phones get a push message'),
                },
                {
                  value: Banner,
                  label: t('BROADCASTS.TARGETS.BANNER', 'Banner'),
                  hint: t('BROADCASTS.TARGETS.BANNER_HINT', 'First among the notices'),
                },
                {
                  value: Pinned,
                  label: t('BROADCASTS.TARGETS.PINNED', 'Pinned'),
                  hint: t('BROADCASTS.TARGETS.PINNED_HINT', 'The first featured card'),
                },
              ]}
              value={ways.employeeApp.mode ?? Banner}
              onChange={(mode) => {
                change(user, { displayOptions: { ...ways, employeeApp: { ...ways.employeeApp, mode } } })
                onChange()
              }}
            />
          )}
          {drawSwitch('enterpriseMessenger', t('BROADCASTS.LABELS.MESSENGER', 'Enterprise Messaging'))}
          {drawSwitch('email', t('BROADCASTS.TARGETS.EMAIL', 'Email'))}
          {drawSwitch('sms', t('BROADCASTS.LABELS.SMS', 'SMS Message'))}
        </div>
      )}
    </FieldFrame>
  )
})
