import { LogOut } from 'lucide-react'
import { Button } from '~/kit/buttons/button'
import { Card, Fact, Facts } from '~/kit/layout/card'
import { EmployeePage } from '~/kit/layout/employee-page'
import { Avatar } from '~/kit/media/avatar'
import { userAvatarUrl } from '~/platform/requests/media-addresses'
import { routerService } from '~/platform/router/router'
import { authorizationService } from '~/platform/session/current-user'
import { t } from '~/platform/texts/texts'
import * as styles from './dashboard-page.css'

/** Says who is signed in, and where. */
export default function DashboardPage() {
  const user = authorizationService.getCurrentUser()
  if (!user) return null
  return (
    <EmployeePage>
      <Card className={styles.card}>
        <header className={styles.person}>
          <Avatar text={user.name} url={userAvatarUrl(user.id)} size={80} isDecorative />
          <div>
            <h1 className={styles.name}>{user.name}</h1>
            <p className={styles.email}>{user.email}</p>
          </div>
        </header>
        <Facts>
          <Fact name={t('DASHBOARD.ACCOUNT', 'Account')}>{user.accountName}</Fact>
          <Fact name={t('DASHBOARD.LOCATION', 'Location')}>{user.networkName}</Fact>
        </Facts>
        <Button category="blind" fullWidth icon={LogOut} href={routerService.getHref('logout') ?? undefined}>
          {t('COMMON.ACTIONS.SIGN_OUT', 'Sign out')}
        </Button>
      </Card>
    </EmployeePage>
  )
}
