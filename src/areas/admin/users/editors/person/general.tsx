import { KeyRound } from 'lucide-react'
import { runInAction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { userAdminService } from '~/data/users/user-admin-service'
import type { User } from '~/data/users/user'
import { Button } from '~/kit/buttons/button'
import { Input, type InputProps } from '~/kit/fields/input'
import { PhoneField } from '~/kit/fields/phone-field'
import { Switch } from '~/kit/fields/switch'
import { FieldPair } from '~/kit/layout/page-parts'
import { useLoaded } from '~/kit/layout/use-loaded'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { Avatar } from '~/kit/media/avatar'
import { widerStack } from '~/kit/styles/arranging.css'
import { mediaQueries } from '~/kit/styles/tokens'
import { NetworkPickerInput } from '~/parts/locations/network-picker-input'
import { ProfilePicture } from '~/parts/users/profile-picture'
import { UserField } from '~/parts/users/user-field'
import { isEmpty } from '~/platform/guids'
import { change } from '~/platform/records'
import { tellOutcome } from '~/platform/requests/tell-outcome'
import { addPlusCharacterToPhoneNumber } from '~/platform/texts/typed-texts'
import { t } from '~/platform/texts/texts'
import { toHome, toPlace } from '../places/home-place'
import type { EmailCheck } from './email-check'
import type { EditedUser } from './save-user'
import { isPhoneWrong } from './user-editor'

interface Props {
  /** The record that the editor saves. */
  user: EditedUser
  saved: User
  readOnly: boolean
  isMyself: boolean
  emailCheck: EmailCheck
  onUploadingChange(isUploading: boolean): void
}

/** Who somebody is, how to reach them, and where they belong. */
export const UmEditUserGeneral = observer(function UmEditUserGeneral({
  user,
  saved,
  readOnly,
  isMyself,
  emailCheck,
  onUploadingChange,
}: Props) {
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  const isPending = user.status === 'pending'
  const field = (name: TextField): Pick<InputProps, 'value' | 'disabled' | 'onChange'> => ({
    value: user[name] ?? '',
    disabled: readOnly,
    // What was empty and is so again hasn't changed.
    onChange: ({ target }) => runInAction(() => void (user[name] = target.value || (saved[name] ? '' : saved[name]))),
  })
  return (
    <div className={widerStack}>
      <Picture {...{ user, readOnly, onUploadingChange }} />
      <FieldPair>
        <Input
          {...field('firstName')}
          label={t('COMMON.LABELS.FIRST_NAME', 'First name')}
          labelRequired={!isPending}
          autoFocus={isDesk && !readOnly}
        />
        <Input {...field('lastName')} label={t('COMMON.LABELS.LAST_NAME', 'Last name')} labelRequired={!isPending} />
      </FieldPair>
      <FieldPair>
        <Input
          type="email"
          label={t('COMMON.LABELS.EMAIL', 'Email')}
          hint={isPending && !readOnly ? t('USERS.EDIT.NEW_EMAIL', 'A new address gets a new invitation.') : undefined}
          error={emailCheck.fault}
          value={user.email ?? ''}
          disabled={readOnly || !isPending}
          onChange={({ target }) => {
            const email = target.value.trim()
            change(user, { email })
            emailCheck.look(email)
          }}
        />
        <OwnPhone user={user} saved={saved} readOnly={readOnly} />
      </FieldPair>
      <FieldPair>
        <Input {...field('jobTitle')} label={t('USERS.LABELS.JOB_TITLE', 'Job title')} />
        <Input {...field('department')} label={t('USERS.LABELS.DEPARTMENT', 'Department')} />
      </FieldPair>
      <UserField
        label={t('USERS.LABELS.MANAGER', 'Manager')}
        value={user.manager?.id ? user.manager : null}
        exceptId={user.id}
        allowEmptyValue
        disabled={readOnly || isMyself}
        onChange={(manager) => change(user, { manager: manager?.id ? { id: manager.id, name: manager.name } : null })}
      />
      <NetworkPickerInput
        label={t('USERS.LABELS.HOME_LOCATION', 'Home location')}
        network={toPlace(user)}
        options={{ networkAdminOnly: !isMyself, includeZones: true }}
        // Otherwise somebody without a home would seem to live here.
        allowEmptyValue={isEmpty(user.homeNetworkId)}
        isDisabled={readOnly}
        onChange={({ network }) => network && change(user, toHome(network))}
      />
      <Switch
        label={t('USERS.EDIT.VISIBLE', 'In the people directory')}
        hint={t('USERS.EDIT.VISIBLE_HINT', 'Colleagues can find the profile. Administrators always see it.')}
        checked={user.profileVisibility !== 'Hidden'}
        disabled={readOnly}
        onChange={(isVisible) => change(user, { profileVisibility: isVisible ? 'Visible' : 'Hidden' })}
      />
      {!readOnly && !isPending && <PasswordReset user={user} />}
    </div>
  )
})

/** Nobody is told that a number is wrong while they still type it. */
const OwnPhone = observer(function OwnPhone({ user, saved, readOnly }: Pick<Props, 'user' | 'saved' | 'readOnly'>) {
  const [isLeft, setIsLeft] = useState(false)
  return (
    <div onFocus={() => setIsLeft(false)} onBlur={() => setIsLeft(true)}>
      <PhoneField
        label={t('COMMON.LABELS.PHONE', 'Phone')}
        value={String(addPlusCharacterToPhoneNumber(user.phoneNumber ?? ''))}
        disabled={readOnly}
        error={
          isLeft && isPhoneWrong(user, saved)
            ? t('FORMS.ERRORS.PHONE', 'This number doesn’t exist. Check its country and its length.')
            : undefined
        }
        onChange={(phoneNumber) => change(user, { phoneNumber: phoneNumber || (saved.phoneNumber ? '' : undefined) })}
      />
    </div>
  )
})

type TextField = 'firstName' | 'lastName' | 'jobTitle' | 'department'

const Picture = observer(function Picture({
  user,
  readOnly,
  onUploadingChange,
}: Pick<Props, 'user' | 'readOnly' | 'onUploadingChange'>) {
  return (
    <ProfilePicture
      name={user.name}
      face={<Avatar url={user.thumbnail} text={user.name} size={80} isDecorative />}
      hasPicture={Boolean(user.thumbnail)}
      readOnly={readOnly}
      onChange={(address) =>
        change(user, { thumbnail: address, avatar: address, newAvatar: address, isRemoveAvatar: undefined })
      }
      onUploadingChange={onUploadingChange}
      onRemove={() => change(user, { thumbnail: null, avatar: null, newAvatar: undefined, isRemoveAvatar: true })}
    />
  )
})

/** Where people sign in elsewhere, they have no password here. */
function PasswordReset({ user }: { user: User }) {
  const { result: type, hasFailed } = useLoaded(userAdminService.getUserAuthenticationType)
  if (!type && !hasFailed) return null
  if (['ssorequired', 'ad'].includes(type?.toLowerCase() ?? '')) return null
  return (
    <div>
      <Button category="secondary" size="small" icon={KeyRound} onClick={() => resetPassword(user.id)}>
        {t('USERS.PASSWORD.RESET', 'Send a link for a new password')}
      </Button>
    </div>
  )
}

async function resetPassword(id: string): Promise<void> {
  await tellOutcome(
    userAdminService.resetPassword(id),
    t('USERS.PASSWORD.SENT', 'Please check your email for the reset password link'),
    t('USERS.PASSWORD.FAILED', 'Failed to send password reset link. Please try again.'),
  )
}
