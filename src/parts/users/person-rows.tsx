import type { User } from '~/data/users/user'
import { userService } from '~/data/users/user-service'
import { MatchedText } from '~/kit/fields/suggestion-list'
import type { RowRange, SuggestionRow } from '~/kit/fields/suggestions'
import { Avatar } from '~/kit/media/avatar'
import { grow, row } from '~/kit/styles/arranging.css'
import { cutOff, soft } from '~/kit/styles/text.css'

/** Somebody who was chosen. Without an `id` it is a name or address that was typed. */
export interface PickedPerson extends SuggestionRow {
  id?: string
  name: string
  email?: string
  user?: User
  /** For an avatar. */
  iconModel?: { name: string; thumbnail: string | null }
}

export const findPeople = (keywords: string, { start, limit }: RowRange) =>
  userService.getProfilesUsers({ keywords, start, limit, sortBy: 'name' }).map(({ items, size }) => ({
    items: items.map(pickedPerson),
    size,
  }))

export const findPerson = (id: string) => userService.getProfileUser(id).map(pickedPerson)

export const pickedPerson = (user: User): PickedPerson => ({
  id: user.id,
  name: user.name,
  email: user.email,
  user,
  iconModel: { name: user.name, thumbnail: user.thumbnail },
})

/** A person in the list of suggestions. */
export const renderPerson = ({ name, user, iconModel }: PickedPerson, typed: string) => (
  <span className={`${row} ${grow}`}>
    <Avatar url={iconModel?.thumbnail} text={name} size={28} isDecorative />
    <span className={`${grow} ${cutOff}`} dir="auto">
      <MatchedText text={name} typed={typed} />
    </span>
    <span className={`${soft} ${cutOff}`}>{user?.department}</span>
  </span>
)
