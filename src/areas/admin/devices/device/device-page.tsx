import { useCurrentStateAndParams } from '@uirouter/react'
import { observer } from 'mobx-react-lite'
import { type ComponentType, useEffect, useState } from 'react'
import type { Device } from '~/data/devices/device'
import { deviceService } from '~/data/devices/device-service'
import { PageColumns } from '~/kit/layout/page-parts'
import { KeptTabPanels, Tab, TabList, TabPanel, Tabs } from '~/kit/navigation/tabs'
import { ErrorBoundary } from '~/kit/overlays/error-boundary'
import { DevicePreview } from '~/parts/devices/device-preview'
import { DeviceStatusBadge } from '~/parts/devices/device-status-badge'
import { EditorPage } from '~/parts/editing/editor-page'
import { MissingRecord } from '~/parts/editing/editor-states'
import { isMissing } from '~/parts/editing/open-record'
import { LoadFailure } from '~/parts/screens/load-failure'
import { isGone } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'
import { timeago } from '~/platform/time/format'
import { useLookingAgain } from '~/kit/layout/use-looking-again'
import { DvcEditDeviceConfig } from './configuration/configuration'
import * as styles from './device-page.css'
import { DvcEditDeviceDiagnostics } from './log/diagnostics'
import { createOpenDevice, type OpenDevice, OpenDeviceContext } from './open-device'
import { DvcEditDeviceOverview } from './overview'
import { DvcEditDeviceProperties } from './properties/properties'

/** One display: what it shows, how it is doing, and how it behaves. */
export default function DevicePage() {
  const { id, name } = useCurrentStateAndParams().params
  return <DeviceEditor key={id} id={id} name={name ?? undefined} />
}

const DeviceEditor = observer(function DeviceEditor({ id, name }: { id: string; name?: string }) {
  const [open] = useState(() => createOpenDevice(id))
  useEffect(() => {
    const stops = [open.device.follow(), open.config.follow()]
    return () => stops.forEach((stop) => stop())
  }, [open])
  const { item: device, failure } = open.device
  useStatus(open, device)
  // Whoever moves it may hand it to others.
  const isThere = device && !isMissing(failure)
  return (
    <EditorPage
      title={device?.name || name || t('DEVICES.DIRECTORY.DISPLAY', 'Display')}
      list="devices.directory.devicelist"
      status={isThere && device.status && <DeviceStatusBadge status={device.status} />}
    >
      {isThere ? (
        <OpenDeviceContext value={{ ...open, shown: device }}>
          <PageColumns isSideFirst side={<NowShown open={open} device={device} />}>
            <DeviceTabs name={device.name} />
          </PageColumns>
        </OpenDeviceContext>
      ) : (
        <MissingRecord
          failure={failure}
          goneTitle={t('DEVICES.EDITOR.GONE', 'This display isn’t among those that you look after')}
          list="devices.directory.devicelist"
          onTryAgain={() => void open.device.read()}
        />
      )}
    </EditorPage>
  )
})

function useStatus({ device: record }: OpenDevice, shown: Device | undefined): void {
  async function look() {
    if (!shown || isMissing(record.failure)) return
    // A broken line says nothing. One that is gone has no status any more.
    const now = await deviceService.getDevice(shown.id).catch((failure: unknown) => (isGone(failure) ? null : shown))
    if (now?.status !== shown.status) void record.read()
  }
  useLookingAgain(() => void look())
}

const NowShown = observer(function NowShown({ open, device }: { open: OpenDevice; device: Device }) {
  return (
    <>
      <DevicePreview deviceId={device.id} config={open.config.item} isStopped={device.status !== 'Online'} />
      {device.status !== 'Online' && (
        <p className={styles.caption}>{t('DEVICES.EDITOR.WOULD_PLAY', 'What it would play')}</p>
      )}
      <p className={styles.caption}>
        <bdi className={styles.place}>{device.networkName}</bdi>
        {device.statusTimestamp && (
          <span>
            {t('DEVICES.EDITOR.CHANGED', 'Last change of status: {{time}}', { time: timeago(device.statusTimestamp) })}
          </span>
        )}
      </p>
      {device.readOnly && (
        <p className={styles.caption}>{t('DEVICES.DIRECTORY.READ_ONLY', 'You can look at it, and change nothing.')}</p>
      )}
    </>
  )
})

/** Each stays once it has been open, so nothing is lost when people look something up in another one. */
function DeviceTabs({ name }: { name: string }) {
  const tabs: [label: string, Content: ComponentType][] = [
    [t('COMMON.LABELS.OVERVIEW', 'Overview'), DvcEditDeviceOverview],
    [t('DEVICES.EDITOR.CONFIGURATION', 'Configuration'), DvcEditDeviceConfig],
    [t('DEVICES.EDITOR.LOG', 'Log'), DvcEditDeviceDiagnostics],
    [t('DEVICES.EDITOR.PROPERTIES', 'Properties'), DvcEditDeviceProperties],
  ]
  return (
    <Tabs>
      <div className={styles.tabs}>
        <TabList aria-label={name}>
          {tabs.map(([label]) => (
            <Tab key={label}>{label}</Tab>
          ))}
        </TabList>
      </div>
      <KeptTabPanels>
        {tabs.map(([label, Content]) => (
          <TabPanel key={label}>
            <ErrorBoundary Fallback={LoadFailure}>
              <Content />
            </ErrorBoundary>
          </TabPanel>
        ))}
      </KeptTabPanels>
    </Tabs>
  )
}
