import { useCurrentStateAndParams } from '@uirouter/react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { Passport } from '~/data/passports/passport'
import { passportEvents } from '~/data/passports/passport-events'
import { passportService } from '~/data/passports/passport-service'
import { KeptTabPanels, Tab, TabList, TabPanel, Tabs } from '~/kit/navigation/tabs'
import { tabs as tabRow } from '~/parts/editing/editing.css'
import { EditorPage } from '~/parts/editing/editor-page'
import { MissingRecord } from '~/parts/editing/editor-states'
import { createOpenRecord, isMissing } from '~/parts/editing/open-record'
import { PassportStatus } from '~/parts/passports/passport-status'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { isNotFound } from '~/platform/requests/request-service'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { PassportApplicationPermissions } from './application-permissions'
import { PassportPermissions } from './passport-permissions'
import { PassportSetting } from './passport-setting'
import { PassportUsages } from './passport-usages'

/** One account elsewhere: its sign-in, and who may use it. */
export default function PassportEdit() {
  const { id, name } = useCurrentStateAndParams().params
  return <PassportPage key={id} id={id} name={name ?? undefined} />
}

const PassportPage = observer(function PassportPage({ id, name }: { id: string; name?: string }) {
  const [open] = useState(() =>
    createOpenRecord(
      () => passportService.getPassport(id),
      (onChange) => passportEvents.subscribe(({ item }) => item.id === id && onChange()),
    ),
  )
  useEffect(() => open.follow(), [open])
  const { item: passport, failure, read: refreshPassport } = open
  const isGone = isNotFound(failure)
  useEffect(() => {
    if (isGone) leaveForList()
  }, [isGone])
  const shown = isMissing(failure) ? undefined : passport
  return (
    <EditorPage
      title={passport?.name ?? name ?? t('PASSPORTS.LABELS.PASSPORT', 'Passport')}
      list="integrations.passport"
      status={shown && <PassportStatus isActive={shown.isActive} />}
    >
      {shown ? (
        <PassportTabs passport={shown} refreshPassportAsync={refreshPassport} />
      ) : (
        <MissingRecord
          failure={failure}
          goneTitle={t('PASSPORTS.EDIT.GONE', 'This passport isn’t among those that you may use')}
          list="integrations.passport"
          onTryAgain={() => void refreshPassport()}
        />
      )}
    </EditorPage>
  )
})

function leaveForList(): void {
  notificationHelper.showInfo(t('PASSPORTS.EDIT.DELETED', 'That passport isn’t there anymore.'))
  void routerService.navigate('integrations.passport')
}

/** As the address names them. */
const tabs = ['', 'permissions']

function PassportTabs({
  passport,
  refreshPassportAsync,
}: {
  passport: Passport
  refreshPassportAsync(): Promise<void>
}) {
  const isReadOnly = !permissionHelper.canWrite(passport.permission)
  const { tab } = useCurrentStateAndParams().params
  const onNavigationClick = (index: number) =>
    void routerService.changeParameters({ tab: tabs[index] || null }, 'replace')
  return (
    <Tabs index={Math.max(0, tabs.indexOf(tab ?? ''))} onChange={onNavigationClick}>
      <div className={tabRow}>
        <TabList aria-label={passport.name}>
          <Tab>{t('PASSPORTS.EDIT.ACCOUNT', 'Account')}</Tab>
          <Tab>{t('PASSPORTS.EDIT.PEOPLE', 'People')}</Tab>
        </TabList>
      </div>
      <KeptTabPanels>
        <TabPanel>
          <PassportSetting passport={passport} isReadOnly={isReadOnly} refreshPassportAsync={refreshPassportAsync} />
          <PassportApplicationPermissions passport={passport} isReadOnly={isReadOnly} />
          <PassportUsages passport={passport} />
        </TabPanel>
        <TabPanel>
          <PassportPermissions passportId={passport.id} isReadOnly={isReadOnly} />
        </TabPanel>
      </KeptTabPanels>
    </Tabs>
  )
}
