import type { Feed } from '~/data/feeds/feed'
import { t } from '~/platform/texts/texts'

export const countMembers = ({ memberCount: number = 0 }: Pick<Feed, 'memberCount'>): string =>
  number === 1
    ? t('EMPLOYEEAPP.COMMUNITY.LABELS.ONE_MEMBER', '1 person')
    : t('EMPLOYEEAPP.COMMUNITY.LABELS.MEMBERS', '{{number}} people', { number })
