import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { User } from '~/data/users/user'
import { userAdminService } from '~/data/users/user-admin-service'
import { Button } from '~/kit/buttons/button'
import { BannerAlert } from '~/kit/media/banner-alert'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { EditorDialog, type DialogTab } from '~/parts/editing/editor-dialog'
import { ReadFirst } from '~/parts/editing/read-first'
import type { DialogProps } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { UmEditUserPermissions } from '../rights/permissions'
import { UmEditUserRoles } from '../rights/roles'
import { UmEditUserAttributes } from '~/parts/users/person/attribute-fields'
import { UmEditUserGeneral } from './general'
import { createUserEditor, type UserEditor } from './user-editor'

type Properties = DialogProps<'umEditUser'>

/** Somebody's details, roles and rights, for administrators; and one's own, from the profile menu. */
export default function UmEditUser(properties: Properties) {
  const { id } = properties.resolve.model
  return (
    <ReadFirst
      title={t('USERS.EDIT.TITLE', 'Edit user')}
      read={() => userAdminService.getUser(id)}
      failure={t('USERS.ERRORS.USER', 'Error retrieving the user.')}
    >
      {(user) => <Editor {...properties} user={user} />}
    </ReadFirst>
  )
}

const Editor = observer(function Editor({ user, resolve, close, ...dialog }: Properties & { user: User }) {
  const { fromUserProfile = false } = resolve.model
  const [editor] = useState(() => createUserEditor(user, fromUserProfile))
  const { isDirty, canSave, isBusy, readOnly } = editor
  const end = async (work: ReturnType<UserEditor['withdraw']>) => {
    const answer = await work
    if (answer) close(answer)
  }
  const save = async () => {
    const answer = await editor.save()
    // What people have typed meanwhile isn't saved yet.
    if (answer && !editor.isDirty) close(answer)
  }
  return (
    <EditorDialog
      {...dialog}
      {...{ isDirty, canSave, readOnly }}
      title={user.name || t('USERS.EDIT.TITLE', 'Edit user')}
      subtitle={user.email}
      tabs={getTabs(editor, fromUserProfile)}
      isSaving={isBusy}
      onDiscard={editor.discard}
      onSave={() => void save()}
      notice={<Notice editor={editor} end={end} />}
    />
  )
})

interface NoticeProps {
  editor: UserEditor
  end(work: ReturnType<UserEditor['withdraw']>): Promise<void>
}

/** Why somebody isn't quite here, and what can be done about it. */
const Notice = observer(function Notice({ editor, end }: NoticeProps) {
  const { isPending, isSuspended, mayEdit, canSave, isBusy } = editor
  if (!mayEdit) return null
  if (isSuspended) {
    return (
      <BannerAlert message={t('USERS.EDIT.SUSPENDED', 'Suspended. Nothing can be changed until they are activated.')} />
    )
  }
  if (!isPending) return null
  return (
    <BannerAlert message={t('USERS.EDIT.INVITED', 'Invited, and hasn’t joined yet.')}>
      <div className={wrappingRow}>
        <Button
          size="small"
          category="secondary"
          disabled={!canSave || isBusy}
          onClick={() => end(editor.inviteAgain())}
        >
          {t('USERS.ACTIONS.INVITE_AGAIN', 'Invite again')}
        </Button>
        <Button size="small" category="blind" disabled={isBusy} onClick={() => end(editor.withdraw())}>
          {t('USERS.ACTIONS.WITHDRAW', 'Withdraw invitation')}
        </Button>
      </div>
    </BannerAlert>
  )
})

/** As they were when the editor opened: what people change doesn't move the tabs. */
function getTabs(editor: UserEditor, fromUserProfile: boolean): DialogTab[] {
  const { draft, emailCheck, isMyself, isPassThroughUser, readOnly } = editor
  const { model: user, saved } = draft
  const general = {
    value: 'general',
    label: t('USERS.EDIT.GENERAL', 'General'),
    panel: (
      <UmEditUserGeneral
        {...{ user, saved, isMyself, emailCheck }}
        readOnly={readOnly || isPassThroughUser}
        onUploadingChange={editor.hearUploading}
      />
    ),
  }
  const attributes = {
    value: 'attributes',
    label: t('USERS.EDIT.ATTRIBUTES', 'Attributes'),
    panel: (
      <UmEditUserAttributes
        attributes={saved.customAttributes}
        readOnly={readOnly}
        onChange={editor.changeAttributes}
      />
    ),
  }
  const roles = {
    value: 'roles',
    label: t('USERS.EDIT.ROLES', 'Roles'),
    panel: (
      <UmEditUserRoles
        user={user}
        readOnly={readOnly || fromUserProfile}
        onChange={(roles) => change(user, { roles })}
      />
    ),
  }
  const permissions = {
    value: 'permissions',
    label: t('USERS.EDIT.PERMISSIONS', 'Permissions'),
    panel: <UmEditUserPermissions user={saved} />,
  }
  return [
    general,
    ...(saved.customAttributes.length > 0 ? [attributes] : []),
    ...(isPassThroughUser ? [] : [roles]),
    ...(isPassThroughUser || !editor.mayEdit ? [] : [permissions]),
  ]
}
