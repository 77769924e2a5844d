import { Badge } from '~/kit/feedback/badge'
import { t } from '~/platform/texts/texts'

/** Whether an account is connected, and still accepted. */
export const PassportStatus = ({ isActive }: { isActive: boolean }) => (
  <Badge tone={isActive ? 'good' : 'warn'}>
    {isActive ? t('PASSPORTS.STATUS.ACTIVE', 'Active') : t('PASSPORTS.STATUS.INACTIVE', 'Inactive')}
  </Badge>
)
