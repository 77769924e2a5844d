import { Ban, Copy } from 'lucide-react'
import type { ApiToken } from '~/data/api-tokens/api-token'
import { Badge } from '~/kit/feedback/badge'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableRecord } from '~/kit/lists/table/table-record'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { cutOff } from '~/kit/styles/text.css'
import { mediaQueries } from '~/kit/styles/tokens'
import { deleteAction } from '~/parts/records/usual-actions'
import { readableName } from '~/platform/texts/names'
import { getLocale, t } from '~/platform/texts/texts'
import { daysFromToday, timeago } from '~/platform/time/format'

export interface TokenRow extends TableRecord {
  id: string
  name: string
  token: ApiToken
}

export const toTokenRow = (token: ApiToken): TokenRow => ({
  id: token.id,
  name: token.applicationName,
  token,
  _ActionMenu: [{ items: getActions(token) }],
})

function getActions({ status, refreshToken }: ApiToken): MenuEntry[] {
  const isRevoked = status === 'Revoked'
  return [
    ...(refreshToken && !isRevoked
      ? [{ value: 'copy', label: t('API_TOKENS.COPY', 'Copy the token'), icon: Copy }]
      : []),
    ...(isRevoked ? [] : [{ value: 'revoke', label: t('API_TOKENS.REVOKE', 'Revoke'), icon: Ban }]),
    deleteAction(),
  ]
}

export const getTokenColumns = (): TableColumn<TokenRow>[] => [
  {
    name: 'applicationName',
    label: t('API_TOKENS.APPLICATION', 'Client/Application'),
    template: ({ item }) => <bdi className={cutOff}>{readableName(item.name)}</bdi>,
  },
  {
    name: 'userEmail',
    label: t('API_TOKENS.USER', 'User'),
    width: '1.5fr',
    template: ({ item: { token } }) => <bdi className={cutOff}>{token.userEmail}</bdi>,
  },
  {
    name: 'createdAt',
    label: t('API_TOKENS.CREATED', 'Date Created'),
    class: 'hide-column-sm',
    template: ({ item: { token } }) => timeago(token.createdAt),
  },
  {
    name: 'expiredAt',
    label: t('API_TOKENS.EXPIRES', 'Date Expires'),
    class: 'hide-column-sm',
    template: ({ item: { token } }) => (token.status === 'Revoked' ? <RevokedBadge /> : writeExpiry(token.expiredAt)),
  },
  {
    name: 'refreshedAt',
    label: t('API_TOKENS.REFRESHED', 'Last Refresh'),
    template: ({ item: { token } }) => <LastRefresh token={token} />,
  },
]

const RevokedBadge = () => <Badge tone="bad">{t('API_TOKENS.REVOKED', 'Revoked')}</Badge>

/** On a phone, where there is no room to say when tokens end, at least that one has ended. */
function LastRefresh({ token: { status, refreshedAt } }: { token: ApiToken }) {
  const hasRoom = useMediaQuery(mediaQueries.tabletPortrait)
  return status === 'Revoked' && !hasRoom ? <RevokedBadge /> : timeago(refreshedAt)
}

/** "in 7 months", "tomorrow", "3 days ago" */
function writeExpiry(date: string | undefined): string {
  if (!date) return ''
  const days = daysFromToday(date)
  const format = new Intl.RelativeTimeFormat(getLocale(), { numeric: 'auto' })
  return Math.abs(days) < 60 ? format.format(days, 'day') : format.format(Math.round(days / 30.4), 'month')
}
