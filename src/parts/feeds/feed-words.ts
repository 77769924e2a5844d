import type { Feed } from '~/data/feeds/feed'
import { t } from '~/platform/texts/texts'

export const countMembers = ({ memberCount: number = 0 }: Pick<Feed, 'memberCount'>): string =>
  t('EMPLOYEEAPP.COMMUNITY.LABELS.MEMBERS', '{{number | one: # person | other: # people}}', { number })
