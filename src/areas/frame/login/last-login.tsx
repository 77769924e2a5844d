import { observer } from 'mobx-react-lite'
import { getOrganisationName } from '~/data/users/phone-people'
import { Button } from '~/kit/buttons/button'
import { Avatar } from '~/kit/media/avatar'
import { picture } from '~/kit/styles/surfaces.css'
import { cutOff, text } from '~/kit/styles/text.css'
import { t } from '~/platform/texts/texts'
import * as styles from './last-login.css'
import type { LoginUser, MobileLoginStore } from './mobile-login-store'
import { getScene } from './organisation'

/** Whoever used the phone last goes on with the large button. */
export const LastLogin = observer(function LastLogin({ user, store }: { user: LoginUser; store: MobileLoginStore }) {
  const {
    name = '',
    firstName = name,
    displayName = t('LOGIN.CONTINUE_AS', 'Continue as {{name}}', { name: firstName }),
  } = user
  const scene = getScene(user)
  return (
    <section className={styles.block} style={{ '--tint': scene.tint }} aria-label={t('LOGIN.LAST', 'Used last')}>
      <img className={`${picture} ${styles.scene}`} src={scene.picture} alt="" />
      <div className={styles.words}>
        <div className={styles.person}>
          <span className={styles.portrait}>
            <Avatar url={user.thumbnail} text={name} size={80} isDecorative />
          </span>
          <div className={styles.names}>
            <h2 className={`${text.heading4} ${cutOff}`}>{name}</h2>
            <p className={cutOff}>{getOrganisationName(user)}</p>
          </div>
        </div>
        <Button
          category="onDeep"
          size="jumbo"
          loading={store.isLoading && store.choice === user.key}
          onClick={() => store.loginByUser(user)}
        >
          {displayName}
        </Button>
      </div>
    </section>
  )
})
