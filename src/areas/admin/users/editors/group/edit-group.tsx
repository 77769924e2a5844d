import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { isMyUserGroup } from '~/data/users/user-roles'
import { Button } from '~/kit/buttons/button'
import { useLoaded } from '~/kit/layout/use-loaded'
import { BannerAlert } from '~/kit/media/banner-alert'
import { Tab, TabList, TabPanel, TabPanels, Tabs } from '~/kit/navigation/tabs'
import { DialogSkeleton } from '~/kit/overlays/dialog-loading'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { DialogProps } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { askToDiscard } from '../discard'
import { UmEditUserPermissions } from '../rights/permissions'
import { UmEditUserRoles } from '../rights/roles'
import { UmEditUserGroupGeneral } from './general'
import { createGroupEditor } from './group-editor'
import { newGroup, type ReadGroup, readGroup } from './group-record'

type Properties = DialogProps<'umEditUserGroup'>

/** Makes a group of people, or edits one. */
export default function UmEditUserGroup(properties: Properties) {
  const { model } = properties.resolve
  const { result: read, hasFailed, reload } = useLoaded(async () => (model.id ? readGroup(model.id) : newGroup(model)))
  if (read) return <Editor {...properties} read={read} />
  if (!hasFailed) return <DialogSkeleton />
  return (
    <>
      <ModalHeader>{t('USERS.GROUPS.EDIT', 'Edit User Group')}</ModalHeader>
      <ModalBody>
        <LoadFailure text={t('USERS.ERRORS.GROUP', 'Error retrieving user group.')} onTryAgain={reload} />
      </ModalBody>
    </>
  )
}

const Editor = observer(function Editor({ read, close, dismiss, guard, answerWith }: Properties & { read: ReadGroup }) {
  const [editor] = useState(() => createGroupEditor(read, answerWith))
  const { draft, isNew, isBusy, readOnly } = editor
  const isDirty = draft.changes > 0
  useEffect(() => guard(isDirty ? askToDiscard : undefined), [guard, isDirty])

  const save = async () => {
    const group = await editor.save()
    if (group) close(group)
  }
  const remove = async () => {
    if (await editor.remove()) close({ operation: 'delete', item: read.group })
  }
  const leaveTab = async () => {
    if (!(await askToDiscard())) return false
    draft.undo()
    return true
  }
  const title = isNew ? t('USERS.GROUPS.CREATE', 'New user group') : t('USERS.GROUPS.EDIT', 'Edit User Group')
  return (
    <Tabs canSwitchTo={() => isNew || draft.changes === 0 || leaveTab()}>
      <ModalHeader subtitle={isNew ? undefined : read.group.name}>{title}</ModalHeader>
      <ModalBody isTall className={widerStack}>
        <TabList aria-label={title}>
          <Tab>{t('USERS.EDIT.GENERAL', 'General')}</Tab>
          <Tab>{t('USERS.EDIT.ROLES', 'Roles')}</Tab>
          {!isNew && <Tab>{t('USERS.EDIT.PERMISSIONS', 'Permissions')}</Tab>}
        </TabList>
        <TabPanels>
          <TabPanel>
            <UmEditUserGroupGeneral editor={editor} onDelete={() => void remove()} />
          </TabPanel>
          <TabPanel className={widerStack}>
            {isMyUserGroup(read.group) && (
              <BannerAlert
                message={t('USERS.GROUPS.MINE', 'You belong to this group: what it loses, you may lose too.')}
              />
            )}
            <UmEditUserRoles
              user={draft.model}
              readOnly={readOnly}
              onChange={(roles) => change(draft.model, { roles })}
            />
          </TabPanel>
          {!isNew && (
            <TabPanel>
              <UmEditUserPermissions user={draft.saved} />
            </TabPanel>
          )}
        </TabPanels>
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {readOnly ? t('COMMON.ACTIONS.CLOSE', 'Close') : t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        {!readOnly && (
          <Button disabled={!editor.canSave} loading={isBusy} onClick={() => void save()}>
            {isNew ? t('COMMON.ACTIONS.CREATE', 'Create') : t('COMMON.ACTIONS.SAVE', 'Save')}
          </Button>
        )}
      </ModalFooter>
    </Tabs>
  )
})
