import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { isMyUserGroup } from '~/data/users/user-roles'
import { BannerAlert } from '~/kit/media/banner-alert'
import { widerStack } from '~/kit/styles/arranging.css'
import { EditorDialog } from '~/parts/editing/editor-dialog'
import { ReadFirst } from '~/parts/editing/read-first'
import type { DialogProps } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { UmEditUserPermissions } from '../rights/permissions'
import { UmEditUserRoles } from '../rights/roles'
import { UmEditUserGroupGeneral } from './general'
import { createGroupEditor } from './group-editor'
import { newGroup, type ReadGroup, readGroup } from './group-record'

type Properties = DialogProps<'umEditUserGroup'>

/** Makes a group of people, or edits one. */
export default function UmEditUserGroup(properties: Properties) {
  const { model } = properties.resolve
  return (
    <ReadFirst
      title={t('USERS.GROUPS.EDIT', 'Edit User Group')}
      read={async () => (model.id ? readGroup(model.id) : newGroup(model))}
      failure={t('USERS.ERRORS.GROUP', 'Error retrieving user group.')}
    >
      {(read) => <Editor {...properties} read={read} />}
    </ReadFirst>
  )
}

const Editor = observer(function Editor({ read, close, answerWith, ...dialog }: Properties & { read: ReadGroup }) {
  const [editor] = useState(() => createGroupEditor(read, answerWith))
  const { draft, isNew, canSave, isBusy, readOnly } = editor
  const save = async () => {
    const group = await editor.save()
    // What people have typed meanwhile isn't saved yet.
    if (group && (isNew || draft.changes === 0)) close(group)
  }
  const remove = async () => {
    if (await editor.remove()) close({ operation: 'delete', item: read.group })
  }

  const general = {
    value: 'general',
    label: t('USERS.EDIT.GENERAL', 'General'),
    panel: <UmEditUserGroupGeneral editor={editor} onDelete={() => void remove()} />,
  }
  const roles = {
    value: 'roles',
    label: t('USERS.EDIT.ROLES', 'Roles'),
    panel: (
      <div className={widerStack}>
        {isMyUserGroup(read.group) && (
          <BannerAlert message={t('USERS.GROUPS.MINE', 'You belong to this group: what it loses, you may lose too.')} />
        )}
        <UmEditUserRoles user={draft.model} readOnly={readOnly} onChange={(roles) => change(draft.model, { roles })} />
      </div>
    ),
  }
  const permissions = {
    value: 'permissions',
    label: t('USERS.EDIT.PERMISSIONS', 'Permissions'),
    panel: <UmEditUserPermissions user={draft.saved} />,
  }
  return (
    <EditorDialog
      {...dialog}
      {...{ canSave, readOnly }}
      title={isNew ? t('USERS.GROUPS.CREATE', 'New user group') : t('USERS.GROUPS.EDIT', 'Edit User Group')}
      subtitle={isNew ? undefined : read.group.name}
      tabs={isNew ? [general, roles] : [general, roles, permissions]}
      isDirty={draft.changes > 0}
      isSaving={isBusy}
      saveLabel={isNew ? t('COMMON.ACTIONS.CREATE', 'Create') : undefined}
      onDiscard={isNew ? undefined : draft.undo}
      onSave={() => void save()}
    />
  )
})
