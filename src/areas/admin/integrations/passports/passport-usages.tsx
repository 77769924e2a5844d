import type { Passport } from '~/data/passports/passport'
import { TextLink } from '~/kit/buttons/text-link'
import { PageSection } from '~/kit/layout/page-parts'
import { ListItem } from '~/kit/lists/items/list-item'
import { Thumbnail } from '~/kit/media/thumbnail'
import { soft } from '~/kit/styles/text.css'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { nameUsage, translatePassportUsage } from './passport-usage'

/** What stops when the account goes. */
export function PassportUsages({ passport: { usages = [] } }: { passport: Passport }) {
  return (
    <PageSection title={t('PASSPORTS.USAGES.TITLE', 'What uses it')}>
      {usages.length === 0 ? (
        <p className={soft}>{t('PASSPORTS.USAGES.NONE', 'Nothing yet.')}</p>
      ) : (
        <ul>
          {usages.map((usage, index) => {
            const { label, icon, sref } = translatePassportUsage(usage)
            const href = sref && routerService.getHrefOf(sref)
            const name = nameUsage(usage)
            return (
              <li key={usage.sourceId ?? index}>
                <ListItem title={href ? <TextLink text={name} href={href} /> : name} subtitle={label}>
                  <Thumbnail size={40} iconPath={icon} />
                </ListItem>
              </li>
            )
          })}
        </ul>
      )}
    </PageSection>
  )
}
