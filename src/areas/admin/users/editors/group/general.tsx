import { Pencil, Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { UserGroupRule } from '~/data/users/user-attribute'
import { userDialogs } from '~/data/users/user-dialogs'
import { getAttributesRulesLabel } from '~/data/users/user-labels'
import { isMyUserGroup } from '~/data/users/user-roles'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { Select } from '~/kit/fields/select'
import { TextArea } from '~/kit/fields/text-area'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { BannerAlert } from '~/kit/media/banner-alert'
import { stack, widerStack } from '~/kit/styles/arranging.css'
import { mediaQueries } from '~/kit/styles/tokens'
import { NetworkPickerInput } from '~/parts/locations/network-picker-input'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { GroupEditor } from './group-editor'
import { LibraryFields } from './library-fields'

interface Props {
  editor: GroupEditor
  onDelete(): void
}

/** What a group is called, where it belongs, its library, and who is in it. */
export const UmEditUserGroupGeneral = observer(function UmEditUserGroupGeneral({ editor, onDelete }: Props) {
  const { draft, readOnly, isNew, areRulesKnown } = editor
  const { model: group } = draft
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  return (
    <div className={widerStack}>
      <Input
        label={t('COMMON.LABELS.NAME', 'Name')}
        labelRequired
        value={group.name}
        disabled={readOnly}
        autoFocus={isDesk && !readOnly}
        onChange={({ target }) => change(group, { name: target.value })}
      />
      <TextArea
        label={t('COMMON.LABELS.DESCRIPTION', 'Description')}
        value={group.description ?? ''}
        disabled={readOnly}
        onChange={({ target }) => change(group, { description: target.value })}
      />
      <NetworkPickerInput
        label={t('COMMON.LABELS.LOCATION', 'Location')}
        network={{ id: group.networkId, name: group.networkName }}
        options={{ networkAdminOnly: true }}
        isDisabled={readOnly}
        onChange={({ network }) => network && change(group, { networkId: network.id, networkName: network.name })}
      />
      {areRulesKnown ? (
        <Members rules={group.rules} readOnly={readOnly} onChange={(rules) => change(group, { rules })} />
      ) : (
        <BannerAlert
          type="warning"
          message={t('USERS.RULES.UNKNOWN', 'The rules that choose the members didn’t load. They stay as they are.')}
        />
      )}
      <LibraryFields editor={editor} />
      {!isNew && !readOnly && !isMyUserGroup(group) && (
        <div>
          <Button category="blindSubtle" size="small" icon={Trash2} onClick={onDelete}>
            {t('USERS.GROUPS.DELETE', 'Delete this group')}
          </Button>
        </div>
      )}
    </div>
  )
})

interface MembersProps {
  rules: readonly UserGroupRule[]
  readOnly: boolean
  onChange(rules: UserGroupRule[]): void
}

/** Rules choose among the people by what the organisation keeps of them. */
function Members({ rules, readOnly, onChange }: MembersProps) {
  const hasRules = rules.length > 0
  const edit = () =>
    userDialogs.openUserAttributesRulesModal(hasRules ? { rules: [...rules] } : {}).then(
      (answer) => onChange(answer.rules),
      // The choice stands as before.
      () => {},
    )
  return (
    <div className={stack}>
      <Select
        label={t('USERS.RULES.MEMBERS', 'Members')}
        options={[
          { value: 'none', label: t('USERS.RULES.BY_HAND', 'Added by hand') },
          { value: 'customRule', label: t('USERS.RULES.BY_RULES', 'Added by hand, and by rules') },
        ]}
        value={hasRules ? 'customRule' : 'none'}
        disabled={readOnly}
        onChange={(choice) => (choice === 'customRule' ? void edit() : onChange([]))}
      />
      {hasRules && (
        <ul>
          {rules.map((rule) => (
            <li key={JSON.stringify(rule)}>{getAttributesRulesLabel(rule)}</li>
          ))}
        </ul>
      )}
      {hasRules && !readOnly && (
        <div>
          <Button category="secondary" size="small" icon={Pencil} onClick={edit}>
            {t('USERS.RULES.EDIT', 'Edit the rules')}
          </Button>
        </div>
      )}
    </div>
  )
}
