/*
 * Shows one of the advanced pages if the address has a `mode`, and otherwise the form for a single
 * code with the spreadsheet beside it. Both ways share the placement of one form, so location and
 * channel are chosen once for either. After a registration the code leaves the address, while the
 * form stays for the next display.
 */
import { useCurrentStateAndParams } from '@uirouter/react'
import { observer } from 'mobx-react-lite'
import { type FormEvent, useEffect, useState } from 'react'
import { AdminPage } from '~/kit/layout/admin-page'
import { PageColumns, PageSection } from '~/kit/layout/page-parts'
import { SaveBar } from '~/kit/layout/save-bar'
import { routerService } from '~/platform/router/router'
import { guardChanges } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { AdvancedPage } from '../fleets/advanced-page'
import { RegisterDeviceCode } from './code-form'
import { CodeFile } from './code-file'
import { createRegistrationForm } from './registration-form'
import { findDisplaysPage } from '../displays-page'
import { RegistrationTabs } from './registration-tabs'

/** Where the code on a new display leads, and all ways to add some. */
export default function RegisterPage() {
  const { code, mode } = useCurrentStateAndParams().params
  // Keeps the last code from the address, even when `code` has become null after a registration.
  // The key below then stays the same, and the form keeps its placement. Setting it during render
  // makes React start over with the new code before it shows the old form.
  const [followed, setFollowed] = useState(code)
  // Somebody may follow the code of the next display while this page is open.
  if (code && code !== followed) setFollowed(code)
  if (mode) return <AdvancedPage key={mode} mode={mode} />
  // The form reads its code only when it is created. A different code therefore needs a different
  // key, which replaces the whole form, entries included.
  return <Registration key={followed} code={followed ?? undefined} />
}

const Registration = observer(function Registration({ code }: { code: string | undefined }) {
  const [form] = useState(() => createRegistrationForm(code))
  useEffect(() => guardChanges(form.hasChanges), [form])
  const register = async () => {
    // A reload would only say that the code is claimed.
    if (await form.register()) void routerService.changeParameters({ code: null }, 'replace')
  }
  const submit = (event: FormEvent) => {
    event.preventDefault()
    // Pressing Enter in a field can get here without the button of the save bar, so its condition
    // has to be tested again. Otherwise an unchecked code could be sent.
    if (form.canRegister()) void register()
  }
  return (
    <AdminPage
      title={t('DEVICES.REGISTRATION.TITLE', 'Add display')}
      backHref={routerService.getHrefOf(findDisplaysPage()) ?? undefined}
      saveBar={
        <SaveBar
          saveLabel={t('DEVICES.REGISTRATION.REGISTER', 'Register display')}
          isSaving={form.state.isRegistering}
          isDisabled={!form.canRegister()}
          onCancel={() => void routerService.goTo(findDisplaysPage())}
          onSave={() => void register()}
        />
      }
    >
      <RegistrationTabs />
      <PageColumns
        side={
          <PageSection title={t('DEVICES.REGISTRATION.MANY', 'Several at once')}>
            <CodeFile placement={form.placement} />
          </PageSection>
        }
      >
        <PageSection title={t('DEVICES.REGISTRATION.BY_CODE', 'With the code that it shows')}>
          <form onSubmit={submit} autoComplete="off">
            <RegisterDeviceCode form={form} />
          </form>
        </PageSection>
      </PageColumns>
    </AdminPage>
  )
})
