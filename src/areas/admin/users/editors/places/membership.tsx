import { useState } from 'react'
import type { TargetTag } from '~/data/targets/target'
import { userAdminService } from '~/data/users/user-admin-service'
import { Button } from '~/kit/buttons/button'
import { Chip } from '~/kit/fields/chip'
import { FieldFrame } from '~/kit/fields/field-frame'
import { BannerAlert } from '~/kit/media/banner-alert'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack, wrappingRow } from '~/kit/styles/arranging.css'
import { UserTagsInput } from '~/parts/targets/user-tags-input'
import type { DialogProps } from '~/platform/dialogs'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { itemCount } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'
import { listGroups } from './list-groups'
import { saveBatch } from './save-batch'

/** The groups of one person; or those that several join and leave together. */
export default function UmManageMembership({ resolve, close, dismiss }: DialogProps<'umManageMembership'>) {
  const { item } = resolve.model
  const users = 'id' in item ? [item] : item
  const isOne = 'id' in item
  const [groups] = useState(() => listGroups(users))
  const [tags, setTags] = useState(isOne ? groups : [])
  const [removed, setRemoved] = useState<readonly string[]>([])
  const [isChanged, setIsChanged] = useState(false)
  const [isSaving, setIsSaving] = useState(false)

  const changeTags = (next: TargetTag[]) => {
    setTags(next)
    // Of joining and leaving the same group, the later choice counts.
    setRemoved(removed.filter((id) => tags.some((tag) => tag.id === id) || !next.some((tag) => tag.id === id)))
    setIsChanged(true)
  }
  const remove = (id: string) => {
    setRemoved([...removed, id])
    setTags(tags.filter((tag) => tag.id !== id))
    setIsChanged(true)
  }
  const save = async () => {
    setIsSaving(true)
    const before = groups.map(({ id }) => id)
    const after = tags.map(({ id }) => id)
    const refused = await saveBatch(
      users,
      userAdminService.updateUserMemberships({
        userIds: users.map(({ id }) => id),
        usergroupIdsToAdd: isOne ? after.filter((id) => !before.includes(id)) : after,
        usergroupIdsToRemove: isOne ? before.filter((id) => !after.includes(id)) : removed,
      }),
      t('USERS.GROUPS.MEMBERS_FAILED', 'Failed to save memberships. Please try again'),
    )
    setIsSaving(false)
    if (refused) close(refused)
  }
  const myself = users.filter(({ id }) => id === permissionHelper.getCurrentUserId())
  const isTakenOut = (id: string) => (isOne ? !tags.some((tag) => tag.id === id) : removed.includes(id))
  const isLeaving = listGroups(myself).some(({ id }) => isTakenOut(id))
  const shown = groups.filter(({ id }) => !removed.includes(id))
  return (
    <>
      <ModalHeader
        subtitle={
          isOne
            ? t('USERS.GROUPS.OF_ONE', 'Add or manage existing user group memberships below.')
            : t('USERS.GROUPS.OF_ALL', 'Add the following user group memberships to all users.')
        }
      >
        {isOne ? item.name : itemCount(users.length, 'user')}
      </ModalHeader>
      <ModalBody className={widerStack}>
        <UserTagsInput
          label={t('USERS.LABELS.GROUPS', 'User groups')}
          options={{ searchType: 'usergroup', minPermission: 'rw' }}
          model={tags}
          onChange={changeTags}
        />
        {!isOne && shown.length > 0 && (
          <FieldFrame label={t('USERS.GROUPS.PRESENT', 'Groups that some of them are in')} isGroup>
            {(names) => (
              <ul {...names} className={wrappingRow}>
                {shown.map(({ id, name, readOnly }) => (
                  <li key={id}>
                    <Chip
                      onDelete={readOnly ? undefined : () => remove(id)}
                      deleteButtonA11yLabel={t('USERS.GROUPS.LEAVE', 'Take them out of “{{group}}”', { group: name })}
                    >
                      {name}
                    </Chip>
                  </li>
                ))}
              </ul>
            )}
          </FieldFrame>
        )}
        {isLeaving && (
          <BannerAlert
            type="warning"
            message={t(
              'USERS.GROUPS.LEAVING',
              'You are leaving a group yourself. What you may do only through it ends.',
            )}
          />
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!isChanged} loading={isSaving} onClick={() => void save()}>
          {t('COMMON.ACTIONS.SAVE', 'Save')}
        </Button>
      </ModalFooter>
    </>
  )
}
