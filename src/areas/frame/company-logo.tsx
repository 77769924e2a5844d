import { observer } from 'mobx-react-lite'
import { authorizationService } from '~/platform/session/authorization-service'
import * as styles from './company-logo.css'
import { companyLogo } from './console-theme'

/** Whose console it is. */
export const CompanyLogo = observer(function CompanyLogo() {
  const name = authorizationService.getCurrentUser()?.accountName ?? ''
  const logo = companyLogo.get()
  if (logo) return <img className={styles.logo} src={logo} alt={name} />
  return (
    <span className={styles.name}>
      <span className={styles.initial} aria-hidden>
        {[...name][0]}
      </span>
      <span className={styles.word}>{name}</span>
    </span>
  )
})
