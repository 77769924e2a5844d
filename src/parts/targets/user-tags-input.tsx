import type { TargetTag } from '~/data/targets/target'
import { type UserTagsOptions, findUserTags, kindsIn } from '~/data/targets/user-tags'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { type TargetTagsProps, TargetTagsInput } from './target-tags-input'

interface Props extends TargetTagsProps {
  options?: UserTagsOptions & {
    /** A tag that fails it is marked `invalid`. With it, people may also add what nobody suggests, such as an address. */
    validateTag?: (tag: TargetTag) => boolean | PromiseLike<boolean>
    /** Only what is suggested, in spite of a `validateTag`. */
    addFromAutocompleteOnly?: boolean
    maxUsers?: number
  }
}

/** People, their groups, audiences and locations: <UserTagsInput label={t(…)} model={people} onChange={setPeople} /> */
export function UserTagsInput({ options = {}, ...field }: Props) {
  const { validateTag, addFromAutocompleteOnly = validateTag === undefined, maxUsers } = options
  return (
    <TargetTagsInput
      {...textsFor(options)}
      maxTags={maxUsers}
      {...field}
      findTags={(keywords) => findUserTags(keywords, options)}
      validateTag={validateTag}
      allowCustomValues={addFromAutocompleteOnly ? false : 'ifNoRow'}
    />
  )
}

function textsFor({ searchType }: UserTagsOptions) {
  const offered = kindsIn(searchType)
  const names = Object.entries({
    user: t('USERS.LABELS.KIND_USER', 'user'),
    audience: t('USERS.LABELS.KIND_AUDIENCE', 'audience'),
    usergroup: t('USERS.LABELS.KIND_GROUP', 'user group'),
    network: t('USERS.LABELS.KIND_LOCATION', 'network'),
  }).flatMap(([kind, name]) => (offered.has(kind) ? [name] : []))
  const kinds = arrayToLabel(names, 'or')
  return {
    placeholder: t('USERS.LABELS.TYPE_TO_ADD', 'Type to add a {{kinds}}', { kinds }),
    invalidText: t('USERS.ERRORS.INVALID_NAME', 'Invalid {{kinds}} name', { kinds }),
  }
}
