import type { Device } from '~/data/devices/device'
import { deviceService } from '~/data/devices/device-service'
import { translateDeviceType } from '~/data/devices/labels'
import { Badge } from '~/kit/feedback/badge'
import { Fact, Facts } from '~/kit/layout/card'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { DeviceStatusBadge } from '~/parts/devices/device-status-badge'
import { RecordIcon } from '~/parts/records/record-icon'
import { isEmpty } from '~/platform/guids'
import { t } from '~/platform/texts/texts'
import { timeago } from '~/platform/time/format'
import { LoadedProfile } from '../parts/loaded-profile'
import { ProfileBanner } from '../parts/profile-banner'
import { ProfileLink } from '../parts/profile-link'
import type { ProfileProps } from '../parts/profile-props'

/** How a display is doing, and where it stands. */
export const ProfileDevice = ({ id, givenName, onNameLoad }: ProfileProps) => (
  <LoadedProfile
    read={() => deviceService.getDevice(id)}
    onLoad={({ name }) => onNameLoad(givenName ?? name)}
    failureTitle={t('PROFILES.ERRORS.DEVICE', 'Error getting the display.')}
  >
    {(device) => (
      <>
        <ProfileBanner
          kind="device"
          picture={<RecordIcon kind="device" size="md" icon={{ type: device.deviceType }} />}
        />
        <DeviceFacts device={device} />
      </>
    )}
  </LoadedProfile>
)

function DeviceFacts({ device }: { device: Device }) {
  const { status, statusTimestamp, deviceType, networkId, networkName, deviceGroupId, deviceGroupName, tags } = device
  return (
    <Facts inColumns>
      {status && (
        <Fact name={t('PROFILES.DEVICE.STATUS', 'Status:')}>
          <DeviceStatusBadge status={status} />
        </Fact>
      )}
      {statusTimestamp && <Fact name={t('PROFILES.DEVICE.SINCE', 'Since:')}>{timeago(statusTimestamp)}</Fact>}
      {deviceType && <Fact name={t('PROFILES.DEVICE.PLATFORM', 'Platform:')}>{translateDeviceType(deviceType)}</Fact>}
      {networkName && (
        <Fact name={t('PROFILES.LABELS.LOCATION', 'Location:')}>
          <ProfileLink kind="network" id={networkId} name={networkName} />
        </Fact>
      )}
      {deviceGroupId && !isEmpty(deviceGroupId) && (
        <Fact name={t('PROFILES.DEVICE.GROUP', 'Display group:')}>
          <ProfileLink kind="devicegroup" id={deviceGroupId} name={deviceGroupName ?? ''} />
        </Fact>
      )}
      {tags && tags.length > 0 && (
        <Fact name={t('PROFILES.DEVICE.TAGS', 'Tags:')}>
          <span className={wrappingRow}>
            {tags.map((tag) => (
              <Badge key={tag} isPlain>
                {tag}
              </Badge>
            ))}
          </span>
        </Fact>
      )}
    </Facts>
  )
}
