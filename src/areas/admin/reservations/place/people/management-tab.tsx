import { UserPlus } from 'lucide-react'
import type { PlacePermission, Resource } from '~/data/reservations/places/resource'
import { Button } from '~/kit/buttons/button'
import { Switch } from '~/kit/fields/switch'
import { BannerAlert } from '~/kit/media/banner-alert'
import { wideStack, widerStack } from '~/kit/styles/arranging.css'
import { soft, text } from '~/kit/styles/text.css'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'
import { PeopleList } from './people-list'
import { addPeople, removePerson } from './place-people'

interface Props {
  place: Resource
  onChange(changed: Pick<Resource, 'managementPermissions' | 'managementPermissionSetting'>): void
}

/** Who looks after a place and its bookings: people of its own, and those who look after what it lies in. */
export function ResourceReservationManagementControls({ place, onChange }: Props) {
  const { id, type, networkId, managementPermissions: own = [], inheritedManagementPermissions: above = [] } = place
  const isInheriting = place.managementPermissionSetting !== 'Explicit'
  const setPeople = (managementPermissions: PlacePermission[]) => onChange({ managementPermissions })
  const addClick = async () => {
    const scope = type === RAZEnums.NetworkType.Building ? id : networkId
    const all = await addPeople(own, {
      title: t('RESERVATIONS.MANAGEMENT.ADD', 'Add administrators'),
      type: 'user',
      requiresEmail: true,
      roles: 'NetworkAdmin',
      roleScopeNetworkIds: scope,
      statuses: ['active'],
    })
    if (all) setPeople(all)
  }
  return (
    <div className={widerStack}>
      <section className={wideStack}>
        <h3 className={text.heading6}>{t('RESERVATIONS.MANAGEMENT.OWN', 'Who looks after it')}</h3>
        {own.length > 0 ? (
          <PeopleList
            aria-label={t('RESERVATIONS.MANAGEMENT.OWN', 'Who looks after it')}
            people={own}
            onRemove={(person) => setPeople(removePerson(own, person))}
          />
        ) : (
          <p className={soft}>{t('RESERVATIONS.MANAGEMENT.NOBODY', 'Nobody has been named for this place.')}</p>
        )}
        <div>
          <Button category="secondary" icon={UserPlus} onClick={() => void addClick()}>
            {t('RESERVATIONS.MANAGEMENT.ADD', 'Add administrators')}
          </Button>
        </div>
      </section>
      <section className={wideStack}>
        <Switch
          label={t('RESERVATIONS.MANAGEMENT.INHERIT', 'Also those who look after the place above')}
          hint={t('RESERVATIONS.MANAGEMENT.INHERIT_HINT', 'Otherwise only the people above here, and the owners.')}
          checked={isInheriting}
          onChange={(isOn) => onChange({ managementPermissionSetting: isOn ? 'Inherited' : 'Explicit' })}
        />
        {isInheriting && above.length > 0 && (
          <PeopleList
            aria-label={t('RESERVATIONS.MANAGEMENT.INHERIT', 'Also those who look after the place above')}
            people={above}
          />
        )}
        {!isInheriting && own.length === 0 && (
          <BannerAlert
            type="warning"
            message={t(
              'RESERVATIONS.MANAGEMENT.ONLY_OWNERS',
              'Once this is saved, only owners of the account can change this place. Add somebody, or you may lock yourself out.',
            )}
          />
        )}
      </section>
    </div>
  )
}
