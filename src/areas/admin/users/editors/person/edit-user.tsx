import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useState } from 'react'
import type { User } from '~/data/users/user'
import { userAdminService } from '~/data/users/user-admin-service'
import { Button } from '~/kit/buttons/button'
import { useLoaded } from '~/kit/layout/use-loaded'
import { BannerAlert } from '~/kit/media/banner-alert'
import { Tab, TabList, TabPanel, TabPanels, Tabs } from '~/kit/navigation/tabs'
import { DialogSkeleton } from '~/kit/overlays/dialog-loading'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack, wrappingRow } from '~/kit/styles/arranging.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { DialogProps } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { askToDiscard } from '../discard'
import { UmEditUserPermissions } from '../rights/permissions'
import { UmEditUserRoles } from '../rights/roles'
import { UmEditUserAttributes } from './attributes'
import { UmEditUserGeneral } from './general'
import { createUserEditor, type UserEditor } from './user-editor'

type Properties = DialogProps<'umEditUser'>

/** Somebody's details, roles and rights, for administrators; and one's own, from the profile menu. */
export default function UmEditUser(properties: Properties) {
  const { id } = properties.resolve.model
  const { result: user, hasFailed, reload } = useLoaded(() => userAdminService.getUser(id))
  if (user) return <Editor {...properties} user={user} />
  if (!hasFailed) return <DialogSkeleton />
  return (
    <>
      <ModalHeader>{t('USERS.EDIT.TITLE', 'Edit user')}</ModalHeader>
      <ModalBody>
        <LoadFailure text={t('USERS.ERRORS.USER', 'Error retrieving the user.')} onTryAgain={reload} />
      </ModalBody>
    </>
  )
}

const Editor = observer(function Editor({ user, resolve, close, dismiss, guard }: Properties & { user: User }) {
  const { fromUserProfile = false } = resolve.model
  const [editor] = useState(() => createUserEditor(user, fromUserProfile))
  const { isDirty, isBusy, readOnly } = editor
  useEffect(() => guard(isDirty ? askToDiscard : undefined), [guard, isDirty])

  const tabs = getTabs(editor, fromUserProfile)
  const end = async (work: ReturnType<UserEditor['save']>) => {
    const answer = await work
    if (answer) close(answer)
  }
  const leaveTab = async () => {
    if (!(await askToDiscard())) return false
    editor.discard()
    return true
  }
  return (
    <Tabs canSwitchTo={() => !editor.isDirty || leaveTab()}>
      <ModalHeader subtitle={user.email}>{user.name || t('USERS.EDIT.TITLE', 'Edit user')}</ModalHeader>
      <ModalBody isTall className={widerStack}>
        {tabs.length > 1 && (
          <TabList aria-label={t('USERS.EDIT.TITLE', 'Edit user')}>
            {tabs.map(({ value, label }) => (
              <Tab key={value}>{label}</Tab>
            ))}
          </TabList>
        )}
        {editor.isPending && !readOnly && (
          <BannerAlert message={t('USERS.EDIT.INVITED', 'Invited, and hasn’t joined yet.')}>
            <div className={wrappingRow}>
              <Button
                size="small"
                category="secondary"
                disabled={!editor.canSave || isBusy}
                onClick={() => end(editor.inviteAgain())}
              >
                {t('USERS.ACTIONS.INVITE_AGAIN', 'Invite again')}
              </Button>
              <Button size="small" category="blind" disabled={isBusy} onClick={() => end(editor.withdraw())}>
                {t('USERS.ACTIONS.WITHDRAW', 'Withdraw invitation')}
              </Button>
            </div>
          </BannerAlert>
        )}
        <TabPanels>
          {tabs.map(({ value, panel }) => (
            <TabPanel key={value}>{panel}</TabPanel>
          ))}
        </TabPanels>
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {readOnly ? t('COMMON.ACTIONS.CLOSE', 'Close') : t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        {!readOnly && (
          <Button disabled={!editor.canSave} loading={isBusy} onClick={() => end(editor.save())}>
            {t('COMMON.ACTIONS.SAVE', 'Save')}
          </Button>
        )}
      </ModalFooter>
    </Tabs>
  )
})

interface EditorTab {
  value: string
  label: string
  panel: ReactNode
}

/** As they were when the editor opened: what people change doesn't move the tabs. */
function getTabs(editor: UserEditor, fromUserProfile: boolean): EditorTab[] {
  const { draft, emailCheck, isMyself, isPassThroughUser, readOnly } = editor
  const { model: user, saved } = draft
  const tabs = [
    {
      value: 'general',
      label: t('USERS.EDIT.GENERAL', 'General'),
      panel: <UmEditUserGeneral {...{ user, saved, isMyself, emailCheck }} readOnly={readOnly || isPassThroughUser} />,
    },
  ]
  if (saved.customAttributes.length > 0) {
    tabs.push({
      value: 'attributes',
      label: t('USERS.EDIT.ATTRIBUTES', 'Attributes'),
      panel: (
        <UmEditUserAttributes
          attributes={saved.customAttributes}
          readOnly={readOnly}
          onChange={editor.changeAttributes}
        />
      ),
    })
  }
  if (!isPassThroughUser) {
    tabs.push({
      value: 'roles',
      label: t('USERS.EDIT.ROLES', 'Roles'),
      panel: (
        <UmEditUserRoles
          user={user}
          readOnly={readOnly || fromUserProfile}
          onChange={(roles) => change(user, { roles })}
        />
      ),
    })
  }
  if (!isPassThroughUser && editor.mayEdit) {
    tabs.push({
      value: 'permissions',
      label: t('USERS.EDIT.PERMISSIONS', 'Permissions'),
      panel: <UmEditUserPermissions user={saved} />,
    })
  }
  return tabs
}
