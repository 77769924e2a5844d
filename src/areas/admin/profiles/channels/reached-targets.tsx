import { publishingService } from '~/data/publishing/publishing-service'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { openProfile } from '../parts/profile-kind'
import { ProfileStrip } from '../parts/profile-strip'
import { DeviceCard, openUserProfile, ProfileCardUser, toTargetItems } from './target-cards'

/** The single displays and people that a channel or a channel group reaches. */
export const ReachedTargets = ({ sourceId }: { sourceId: string }) => (
  <>
    <ProfileStrip
      title={t('PROFILES.LABELS.DEVICES', 'Devices')}
      nothing={t('PROFILES.REACH.NO_DEVICES', 'No display shows it.')}
      itemTemplate={DeviceCard}
      retrieveItemsAsync={(criteria) =>
        publishingService.getDevices(sourceId, withRecords(criteria)).map(toTargetItems)
      }
      onItemClick={(device) => openProfile('device', device)}
    />
    <ProfileStrip
      title={t('PROFILES.LABELS.USERS', 'Users')}
      nothing={t('PROFILES.REACH.NO_USERS', 'It is published to nobody.')}
      itemTemplate={ProfileCardUser}
      retrieveItemsAsync={(criteria) => publishingService.getUsers(sourceId, withRecords(criteria)).map(toTargetItems)}
      onItemClick={openUserProfile}
    />
  </>
)

const withRecords = (criteria: ListCriteria) => criteriaHelper.withFilters(criteria, { includetargetobject: true })
