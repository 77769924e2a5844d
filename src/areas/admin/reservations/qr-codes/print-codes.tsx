import { Printer } from 'lucide-react'
import { observable, toJS } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useMemo, useRef, useState } from 'react'
import type { Resource } from '~/data/reservations/places/resource'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { Printout } from '~/kit/media/printout'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { LoadFailure } from '~/parts/screens/load-failure'
import { printElement } from '~/platform/browser/printing'
import type { DialogProps } from '~/platform/dialogs'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { deepCopy } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { type CodeLinks, createCodeLinks } from './code-links'
import { createSheetPrinter } from './code-printing'
import { CodeSheetPage, type SheetLook } from './code-sheet'
import { preview } from './code-sheet.css'
import { isReadableCode, loadPrintStyle, type PrintStyle, savePrintStyle } from './print-style'
import * as styles from './print-codes.css'
import { PrintStyleFields } from './print-style-fields'
import { usePrintedLogo } from './printed-logo'
import { SaveCodes } from './save-codes'
import { type CodeSheet, divideIntoSheets, layOutSheet } from './sheet-layout'

/** Codes for the doors of places, as labels on paper. */
export default function ReservationResourcesBatchPrintQrcode({
  resolve: { model },
  dismiss,
}: DialogProps<'reservationResourcesBatchPrintQrcode'>) {
  const [places] = useState(() =>
    deepCopy(model.items).filter(({ currentQRCodeSettings }) => currentQRCodeSettings !== 'Disabled'),
  )
  const leave = () => void dismiss('cancel')
  return (
    <>
      <ModalHeader>{t('RESERVATIONS.QR.PRINT', 'Print QR codes')}</ModalHeader>
      {places.length === 0 ? (
        <NoCodes onLeave={leave} />
      ) : mobileAppHelper.isApp() ? (
        <SaveCodes places={places} onLeave={leave} />
      ) : (
        <PrintForm places={places} leftOut={model.items.length - places.length} onLeave={leave} />
      )}
    </>
  )
}

const NoCodes = ({ onLeave }: { onLeave(): void }) => (
  <>
    <ModalBody>
      <EmptyState
        title={t('RESERVATIONS.QR.NONE', 'Nothing to print')}
        text={t('RESERVATIONS.QR.NONE_HINT', 'QR codes are switched off for these places.')}
      />
    </ModalBody>
    <ModalFooter>
      <Button onClick={onLeave}>{t('COMMON.ACTIONS.CLOSE', 'Close')}</Button>
    </ModalFooter>
  </>
)

interface FormProps {
  places: readonly Resource[]
  /** So many have no code. */
  leftOut: number
  onLeave(): void
}

const PrintForm = observer(function PrintForm({ places, leftOut, onLeave }: FormProps) {
  const [style] = useState(() => observable(loadPrintStyle()))
  const [links] = useState(createCodeLinks)
  const [printer] = useState(() => createSheetPrinter(links))
  useEffect(() => printer.cancel, [printer])
  const logo = usePrintedLogo()
  const paper = useRef<HTMLDivElement>(null)

  const plainStyle = toJS(style)
  const styleText = JSON.stringify(plainStyle)
  // Sheets that are drawn already are drawn again only when they look otherwise.
  const look = useMemo((): SheetLook => {
    const style: PrintStyle = JSON.parse(styleText)
    return { style, layout: layOutSheet(style, Boolean(logo.url)), logo: logo.url }
  }, [styleText, logo.url])
  const sheets = useMemo(() => divideIntoSheets(places, look.layout.pageItemCount), [places, look])
  // What is on its way would come out half in the old look.
  useEffect(() => printer.cancel(), [printer, look])

  const qrCodePrint = async () => {
    savePrintStyle(plainStyle)
    const { isDone, missing } = await printer.draw(sheets, (index) => describeProgress(index, sheets.length))
    if (missing) showMissing(missing)
    if (!isDone || !paper.current) return
    await printElement(paper.current, look.layout.pageOrientation)
    printer.cancel()
  }
  const isReadable = isReadableCode(style.qrcode)
  return (
    <>
      {/* What people change stops the sheets that are on their way. */}
      <ModalBody isLive className={styles.columns}>
        <PrintStyleFields style={style} logo={logo} isReadable={isReadable} />
        {/* A logo takes room, and with it more sheets. */}
        {logo.isReady && sheets[0] ? (
          <figure className={styles.preview}>
            <figcaption className={styles.caption}>{describeSheets(places.length, sheets.length, leftOut)}</figcaption>
            <Preview key={sheets[0].resources.length} sheet={sheets[0]} links={links} look={look} />
          </figure>
        ) : (
          <Skeleton height={400} />
        )}
      </ModalBody>
      <ModalFooter>
        <Progress printer={printer} />
        <Button category="blind" onClick={onLeave}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button
          icon={Printer}
          disabled={!isReadable || !logo.isReady}
          loading={printer.isDrawing()}
          onClick={() => void qrCodePrint()}
        >
          {t('RESERVATIONS.QR.PRINT_PAGES', 'Print {{count | one: # page | other: # pages}}', {
            count: sheets.length,
          })}
        </Button>
      </ModalFooter>
      <Printout ref={paper}>
        <DrawnSheets printer={printer} links={links} look={look} />
      </Printout>
    </>
  )
})

type SheetPrinter = ReturnType<typeof createSheetPrinter>

// Apart from the form, which needn't be drawn again with each of a few hundred sheets.

const Progress = observer(function Progress({ printer }: { printer: SheetPrinter }) {
  return (
    <span role="status" className={styles.progress}>
      {printer.state.message}
    </span>
  )
})

interface DrawnProps {
  printer: SheetPrinter
  links: CodeLinks
  look: SheetLook
}

const DrawnSheets = observer(function DrawnSheets({ printer, links, look }: DrawnProps) {
  return printer.state.sheets.map((sheet) => <CodeSheetPage key={sheet.index} sheet={sheet} links={links} {...look} />)
})

const describeProgress = (index: number, count: number) =>
  t('RESERVATIONS.QR.PROGRESS', 'Generating page {{index}} of {{count}}', { index, count })

const showMissing = ({ index }: CodeSheet) =>
  notificationHelper.showError(
    t(
      'RESERVATIONS.QR.PAGE_MISSING',
      'Some codes of page {{index}} didn’t come, so nothing was printed. Please try again.',
      { index },
    ),
  )

const describeSheets = (codes: number, pages: number, leftOut: number) =>
  [
    t(
      'RESERVATIONS.QR.FIRST_PAGE',
      '{{codes | one: # code | other: # codes}} on {{pages | one: # page | other: # pages}}',
      {
        codes,
        pages,
      },
    ),
    leftOut > 0 &&
      t('RESERVATIONS.QR.LEFT_OUT', '{{count | one: # place has none | other: # places have none}}', {
        count: leftOut,
      }),
  ]
    .filter(Boolean)
    .join(' · ')

interface PreviewProps {
  sheet: CodeSheet
  links: CodeLinks
  look: SheetLook
}

const Preview = observer(function Preview({ sheet, links, look }: PreviewProps) {
  const { hasFailed, reload } = useLoaded(() => links.read(sheet.resources))
  if (links.hasAll(sheet.resources)) {
    return (
      <div className={styles.paper}>
        <div className={preview}>
          <CodeSheetPage sheet={sheet} links={links} {...look} />
        </div>
      </div>
    )
  }
  if (!hasFailed) return <Skeleton height={400} />
  return <LoadFailure text={t('RESERVATIONS.QR.NOT_LOADED', 'The codes didn’t load.')} onTryAgain={reload} />
})
