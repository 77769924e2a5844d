import type { User } from '~/data/users/user'
import { userService } from '~/data/users/user-service'
import { MaybeLink } from '~/kit/buttons/maybe-link'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { Avatar } from '~/kit/media/avatar'
import { cardLink, cardWithPicture } from '~/kit/styles/surfaces.css'
import { cutOff, text } from '~/kit/styles/text.css'
import { useListQuery } from '~/parts/records/use-list-query'
import { toListFilters, useUserFilters } from '~/parts/users/person/user-filters'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import * as styles from './people-directory.css'

/** Everybody, found while somebody types. */
export function PeopleDirectory() {
  const { bar, list } = useListQuery('browse.people', toListFilters(useUserFilters()), orders())
  return (
    <div>
      <ListBar {...bar} searchPlaceholder={t('EMPLOYEEAPP.PEOPLE.SEARCH', 'Name, job or department')} />
      <ItemGrid
        {...list}
        aria-label={t('EMPLOYEEAPP.SECTIONS.PEOPLE', 'People')}
        itemTemplate={PersonCard}
        itemWidth={280}
        paging={{ type: 'virtual', itemsPerPage: 40 }}
        retrieveItemsAsync={readPeople}
        noSearchResultsImage="images/smcta/no-search-results.svg"
        emptyState={
          <EmptyState
            imageSrc="images/smcta/no-users.svg"
            title={t('EMPLOYEEAPP.PEOPLE.NOBODY', 'Nobody is here yet')}
            text={t('EMPLOYEEAPP.PEOPLE.NOBODY_HINT', 'Your colleagues appear here once they are invited.')}
          />
        }
      />
    </div>
  )
}

const orders = () => [
  { value: 'name', label: t('EMPLOYEEAPP.PEOPLE.BY_NAME', 'Name, A to Z') },
  { value: '-name', label: t('EMPLOYEEAPP.PEOPLE.BY_NAME_BACKWARDS', 'Name, Z to A') },
]

const readPeople = (criteria: ListCriteria) =>
  userService.getProfilesUsers(criteria).map(({ items, size }) => ({ items, totalItems: size }))

const PersonCard = ({ item: { id, name, avatar, jobTitle, homeNetworkName } }: { item: User }) => (
  <article className={cardWithPicture}>
    <Avatar url={avatar} text={name} size={64} isDecorative />
    <div className={styles.words}>
      <h2 className={`${text.heading6} ${cutOff}`} dir="auto">
        <MaybeLink href={routerService.getHref('browse.userprofile', { id })} className={cardLink}>
          {name}
        </MaybeLink>
      </h2>
      {jobTitle && (
        <p className={cutOff} dir="auto">
          {jobTitle}
        </p>
      )}
      {homeNetworkName && (
        <p className={`${styles.place} ${cutOff}`} dir="auto">
          {homeNetworkName}
        </p>
      )}
    </div>
  </article>
)
