/*
 * Shows the logins stored on the phone in two cards: one signs people in with a tap on their row,
 * the other removes them. Both read the same store and build their rows with `describe`. They
 * compare `choice` with the key of each user, so that only the row that was touched shows
 * progress. Neither switches to the other by itself; that is up to the parent, through `onEdit`
 * and `onDone`.
 */
import { observer } from 'mobx-react-lite'
import { getOrganisationName } from '~/data/users/phone-people'
import { Button } from '~/kit/buttons/button'
import { Spinner } from '~/kit/feedback/spinner'
import { Card, CardRow } from '~/kit/layout/card'
import { Avatar } from '~/kit/media/avatar'
import { t } from '~/platform/texts/texts'
import type { LoginUser, MobileLoginStore } from './mobile-login-store'
import { getScene } from './organisation'
import * as styles from './other-logins.css'

interface Props {
  store: MobileLoginStore
}

/**
 * Leaves out the first user, so of three users the second and third get a row, and a single one
 * leaves the list empty. Somebody without `loginDetails` can be tapped like the others, but the
 * row says beforehand that a password is needed.
 */
export const OtherLogins = observer(function OtherLogins({ store, onEdit }: Props & { onEdit(): void }) {
  const { users, isLoading, choice } = store
  return (
    <Card
      title={t('LOGIN.OTHERS', 'Or one of these')}
      action={<EdgeButton onClick={onEdit}>{t('COMMON.ACTIONS.EDIT', 'Edit')}</EdgeButton>}
    >
      <ul>
        {users.slice(1).map((user) => (
          <CardRow key={user.key} {...describe(user)} onClick={() => store.loginByUser(user)}>
            {isLoading && choice === user.key ? (
              <Spinner />
            ) : (
              !user.loginDetails && t('LOGIN.NEEDS_PASSWORD', 'Password')
            )}
          </CardRow>
        ))}
      </ul>
    </Card>
  )
})

/** Takes people off the list who don't use this phone any more. */
export const EditLogins = observer(function EditLogins({ store, onDone }: Props & { onDone(): void }) {
  // The first user is on this list too, but guests are not. The rows themselves have no `onClick`
  // here, so a tap beside the button removes nobody.
  const { users, isLoading, choice } = store
  return (
    <Card
      title={t('LOGIN.ON_THIS_PHONE', 'On this phone')}
      action={<EdgeButton onClick={onDone}>{t('COMMON.ACTIONS.DONE', 'Done')}</EdgeButton>}
    >
      <ul>
        {users
          .filter(({ isGuest }) => !isGuest)
          .map((user) => (
            <CardRow key={user.key} {...describe(user)}>
              <Button
                category="blind"
                size="small"
                loading={isLoading && choice === user.key}
                aria-label={t('LOGIN.REMOVE', 'Remove {{name}}', { name: user.name ?? '' })}
                onClick={() => store.removeUser(user)}
              >
                {t('COMMON.ACTIONS.REMOVE', 'Remove')}
              </Button>
            </CardRow>
          ))}
      </ul>
    </Card>
  )
})

const EdgeButton = ({ onClick, children }: { onClick(): void; children: string }) => (
  <Button category="icon" size="small" className={styles.edgeButton} onClick={onClick}>
    {children}
  </Button>
)

/**
 * The result is spread into `CardRow`, so the keys have to match its props. The picture is hidden
 * from screen readers, which is why title and subtitle must name both the person and the
 * organisation.
 */
const describe = (user: LoginUser) => ({
  picture: <LoginPicture user={user} />,
  title: user.name,
  subtitle: getOrganisationName(user),
})

/** The person, with the colour and the first letter of the organisation. */
const LoginPicture = ({ user }: { user: LoginUser }) => (
  <span className={styles.picture} aria-hidden="true">
    <Avatar url={user.thumbnail} text={user.name} size={40} isDecorative />
    <span className={styles.mark} style={{ '--tint': getScene(user).tint }}>
      {[...getOrganisationName(user)][0]}
    </span>
  </span>
)
