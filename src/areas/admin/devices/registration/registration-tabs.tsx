import { Tab, TabList, Tabs } from '~/kit/navigation/tabs'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { tabs } from './registration-tabs.css'

/** Leads from displays that show a code to all other ways, and back. */
export const RegistrationTabs = ({ isAdvanced = false }: { isAdvanced?: boolean }) => (
  <div className={tabs}>
    <Tabs index={isAdvanced ? 1 : 0}>
      <TabList aria-label={t('DEVICES.REGISTRATION.WAYS', 'Ways to add displays')}>
        <Tab href={routerService.getHref('devices.register') ?? undefined}>
          {t('DEVICES.REGISTRATION.WITH_CODE', 'With a code')}
        </Tab>
        <Tab href={routerService.getHref('devices.register', { mode: 'other' }) ?? undefined}>
          {t('DEVICES.REGISTRATION.OTHER_WAYS', 'Other ways')}
        </Tab>
      </TabList>
    </Tabs>
  </div>
)
