import { CircleUserRound, type LucideIcon, MapPin, Users } from 'lucide-react'
import type { TargetCriterion } from '~/data/app-links/app-link'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Icon } from '~/kit/icons/icon'
import { row, wideRow } from '~/kit/styles/arranging.css'
import { AppLinksEnums } from '~/platform/enums/app-links-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { itemCount } from '~/platform/texts/item-count'
import { writeCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'

const { NetworkId, UserGroupId, UserId, AudienceId } = AppLinksEnums.TargetType

/** Whom something in a list is for, at a glance: everybody, or how many places, people and audiences. */
export function ReachSummary({ criteria }: { criteria: readonly TargetCriterion[] }) {
  const top = String(permissionHelper.getCurrentUser().rootNetworkId)
  if (criteria.length === 0 || criteria.some(({ value }) => value === top)) {
    return (
      <span className={row}>
        <Icon path={Users} size={16} />
        {t('APPCONFIG.REACH.ALL_USERS', 'All Users')}
      </span>
    )
  }
  const count = (...kinds: string[]) => criteria.filter(({ targetType }) => kinds.includes(targetType)).length
  const [places, people, audiences] = [count(NetworkId), count(UserId, UserGroupId), count(AudienceId)]
  return (
    <span className={wideRow}>
      <Count icon={MapPin} number={places} text={itemCount(places, 'location')} />
      <Count
        icon={Users}
        number={people}
        text={t('APPCONFIG.REACH.PEOPLE', '{{count | one: # person or group | other: # people and groups}}', {
          count: people,
        })}
      />
      <Count
        icon={CircleUserRound}
        number={audiences}
        text={t('APPCONFIG.REACH.AUDIENCES', '{{count | one: # audience | other: # audiences}}', { count: audiences })}
      />
    </span>
  )
}

const Count = ({ icon, number, text }: { icon: LucideIcon; number: number; text: string }) =>
  number > 0 && (
    <span className={row} title={text}>
      <Icon path={icon} size={16} />
      <span aria-hidden>{writeCount(number)}</span>
      <VisuallyHidden>{text}</VisuallyHidden>
    </span>
  )
