import { X } from 'lucide-react'
import type { PlacePermission } from '~/data/reservations/places/resource'
import { IconButton } from '~/kit/buttons/icon-button'
import { ListItem } from '~/kit/lists/items/list-item'
import { Avatar } from '~/kit/media/avatar'
import { Thumbnail } from '~/kit/media/thumbnail'
import { getUserProfileImage } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import { namePlacePerson } from './place-people'
import * as styles from './people-list.css'

interface Props {
  'aria-label': string
  people: readonly PlacePermission[]
  /** Without it, they are only shown. */
  onRemove?: (person: PlacePermission) => void
}

/** People and groups who may do something with a place. */
export const PeopleList = ({ people, onRemove, ...names }: Props) => (
  <ul {...names} className={styles.people}>
    {people.map((person) => (
      <li key={`${person.targetType} ${person.targetId}`} className={styles.person}>
        <ListItem
          title={namePlacePerson(person)}
          subtitle={person.targetType === 'UserGroup' ? t('LIBRARY.LABELS.USER_GROUP', 'User group') : undefined}
          className={styles.name}
        >
          {person.targetType === 'UserGroup' ? (
            <Thumbnail kind="user-group" size={40} />
          ) : (
            <Avatar url={getUserProfileImage(person.targetId)} text={namePlacePerson(person)} isDecorative />
          )}
        </ListItem>
        {onRemove && (
          <IconButton
            category="iconNeutral"
            size="small"
            icon={X}
            iconA11yMessage={t('RESERVATIONS.PEOPLE.REMOVE', 'Remove {{name}}', { name: namePlacePerson(person) })}
            onClick={() => onRemove(person)}
          />
        )}
      </li>
    ))}
  </ul>
)
