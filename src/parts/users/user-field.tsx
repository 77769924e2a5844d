import { ComboBox, type ComboBoxProps } from '~/kit/fields/combo-box'
import type { FieldTexts } from '~/kit/fields/field-frame'
import type { RetrieveSuggestions } from '~/kit/fields/suggestions'
import { TagInput, type TagInputProps } from '~/kit/fields/tag-input'
import { useNamedRow } from '~/kit/fields/use-named-row'
import { Avatar } from '~/kit/media/avatar'
import { t } from '~/platform/texts/texts'
import { findPeople, findPerson, type PickedPerson, renderPerson } from './person-rows'

interface UserFieldProps
  extends FieldTexts, Pick<ComboBoxProps<PickedPerson>, 'allowEmptyValue' | 'allowCustomValues' | 'disabled' | 'id'> {
  /** An `id` is enough: the field finds the name. */
  value: PickedPerson | { id: string; name?: string } | null
  onChange: (person: PickedPerson | null) => void
  /** Somebody who isn't offered. */
  exceptId?: string
  placeholder?: string
  'aria-label'?: string
}

/** One person of the organisation. */
export function UserField({ value, onChange, exceptId, placeholder, ...field }: UserFieldProps) {
  const person = useNamedRow<PickedPerson>(value && { ...value, name: value.name ?? '' }, findPerson)
  return (
    <ComboBox<PickedPerson>
      {...field}
      placeholder={placeholder ?? t('USERS.LABELS.NAME_OF_COLLEAGUE', 'Name of a colleague')}
      value={person}
      onChange={(chosen) => onChange(chosen && asPerson(chosen))}
      retrieveItemsAsync={(keywords, range) =>
        findPeople(keywords, range).map((page) => ({ ...page, items: page.items.filter(({ id }) => id !== exceptId) }))
      }
      renderItem={renderPerson}
      renderStart={(chosen) => {
        const { name, iconModel } = asPerson(chosen)
        return <Avatar url={iconModel?.thumbnail} text={name} size={24} isDecorative />
      }}
    />
  )
}

interface UsersFieldProps
  extends FieldTexts, Pick<TagInputProps<PickedPerson>, 'allowCustomValues' | 'maxTags' | 'disabled' | 'id'> {
  value: readonly PickedPerson[]
  onChange: (people: PickedPerson[]) => void
  /** Who is offered: everybody in the directory unless given. */
  find?: RetrieveSuggestions<PickedPerson>
  placeholder?: string
  'aria-label'?: string
}

/** Several people of the organisation. */
export const UsersField = ({ value, onChange, find = findPeople, placeholder, ...field }: UsersFieldProps) => (
  <TagInput<PickedPerson>
    {...field}
    placeholder={placeholder ?? t('USERS.LABELS.NAMES_OF_COLLEAGUES', 'Names of colleagues')}
    tags={value}
    onChange={(tags) => onChange(tags.map(asPerson))}
    retrieveItemsAsync={find}
    renderItem={renderPerson}
    chipProps={(tag) => {
      const { name, iconModel } = asPerson(tag)
      return { avatarProps: { text: name, url: iconModel?.thumbnail } }
    }}
  />
)

/** What was typed is a name, or the address of somebody from outside. */
function asPerson(chosen: PickedPerson | { id?: undefined; value: string }): PickedPerson {
  if ('name' in chosen && chosen.name !== undefined) return chosen
  const text = chosen.value ?? ''
  return { ...chosen, name: text, email: text.includes('@') ? text : undefined }
}
