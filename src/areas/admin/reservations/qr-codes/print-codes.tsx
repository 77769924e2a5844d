import { TextAlignCenter, TextAlignEnd, TextAlignStart, Printer } from 'lucide-react'
import { observable, toJS } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useMemo, useRef, useState } from 'react'
import type { Resource } from '~/data/reservations/resource'
import { themeService } from '~/data/theme/theme-service'
import type { MediaFile } from '~/data/uploads/media-file'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { TextButton } from '~/kit/buttons/text-button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { ColorField } from '~/kit/fields/color-field'
import { Select } from '~/kit/fields/select'
import { TextArea } from '~/kit/fields/text-area'
import { FieldPair } from '~/kit/layout/page-parts'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { Printout } from '~/kit/media/printout'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { grow, widerStack } from '~/kit/styles/arranging.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import { MediaChooser } from '~/parts/uploads/media-chooser'
import { printElement } from '~/platform/browser/printing'
import type { DialogProps } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { change, deepCopy } from '~/platform/records'
import { imagePreview } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { type CodeLinks, createCodeLinks } from './code-links'
import { createSheetPrinter } from './code-printing'
import { CodeSheetPage, type SheetLook } from './code-sheet'
import { preview } from './code-sheet.css'
import { isReadableCode, loadPrintStyle, nextAlignment, type PrintStyle, savePrintStyle } from './print-style'
import * as styles from './print-codes.css'
import { saveCode } from './saved-code'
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
      {places.length > 0 ? (
        <PrintForm places={places} leftOut={model.items.length - places.length} onLeave={leave} />
      ) : (
        <NoCodes onLeave={leave} />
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
  const logo = useLogo()
  const paper = useRef<HTMLDivElement>(null)

  const plainStyle = toJS(style)
  const styleText = JSON.stringify(plainStyle)
  const logoUrl = logo.file && (logo.file.path ?? logo.file.contentUrl ?? logo.file.thumbnailUrl)
  // Sheets that are drawn already are drawn again only when they look otherwise.
  const look = useMemo((): SheetLook => {
    const style: PrintStyle = JSON.parse(styleText)
    return { style, layout: layOutSheet(style, Boolean(logoUrl)), logo: logoUrl }
  }, [styleText, logoUrl])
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
      <ModalBody className={styles.columns}>
        <StyleFields style={style} logo={logo} isReadable={isReadable} />
        <figure className={styles.preview}>
          <figcaption className={styles.caption}>{describeSheets(places.length, sheets.length, leftOut)}</figcaption>
          {sheets[0] && <Preview key={sheets[0].resources.length} sheet={sheets[0]} links={links} look={look} />}
        </figure>
      </ModalBody>
      <ModalFooter>
        <Progress printer={printer} />
        <Button category="blind" onClick={onLeave}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        {mobileAppHelper.isApp() ? (
          <SaveButton places={places} links={links} />
        ) : (
          <Button
            icon={Printer}
            disabled={!isReadable}
            loading={printer.isDrawing()}
            onClick={() => void qrCodePrint()}
          >
            {t('RESERVATIONS.QR.PRINT_PAGES', 'Print {{count | one: # page | other: # pages}}', {
              count: sheets.length,
            })}
          </Button>
        )}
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

interface FieldsProps {
  style: PrintStyle
  logo: ReturnType<typeof useLogo>
  isReadable: boolean
}

const StyleFields = observer(function StyleFields({ style, logo, isReadable }: FieldsProps) {
  const { size, callToActionText, callToAction, qrcode } = style
  const { textAlign } = callToAction
  const toggleCtaAlignment = () => change(style, { callToAction: { textAlign: nextAlignment(textAlign) } })
  const onSizeChange = (chosen: PrintStyle['size']) => change(style, { size: chosen, codesPerPage: undefined })
  return (
    <div className={widerStack}>
      <Select
        label={t('RESERVATIONS.QR.SIZE', 'Size')}
        options={[
          { value: 'small', label: t('RESERVATIONS.QR.SMALL', 'Small') },
          { value: 'medium', label: t('RESERVATIONS.QR.MEDIUM', 'Medium') },
          { value: 'large', label: t('RESERVATIONS.QR.LARGE', 'Large') },
        ]}
        value={size}
        onChange={onSizeChange}
      />
      <div className={styles.textRow}>
        <div className={grow}>
          <TextArea
            label={t('RESERVATIONS.QR.TEXT', 'Text beside the code')}
            placeholder={t('RESERVATIONS.QR.TEXT_HINT', 'Such as “Scan to book”')}
            maxLength={120}
            value={callToActionText}
            onChange={({ target }) => change(style, { callToActionText: target.value })}
          />
        </div>
        <IconButton
          category="iconNeutral"
          size="small"
          icon={getCtaAlignmentIcon(textAlign)}
          iconA11yMessage={sayAlignment(textAlign)}
          onClick={toggleCtaAlignment}
        />
      </div>
      <div>
        <MediaChooser
          label={t('RESERVATIONS.QR.LOGO', 'Logo')}
          maxFiles={1}
          fileTypes={['image']}
          value={logo.file ? [logo.file] : []}
          onChange={([file]) => logo.setFile(file)}
        />
        {logo.restoreBrandingLogo && (
          <TextButton onClick={logo.restoreBrandingLogo}>
            {t('RESERVATIONS.QR.OWN_LOGO', 'Take the organisation’s logo')}
          </TextButton>
        )}
      </div>
      <FieldPair>
        <ColorField
          label={t('RESERVATIONS.QR.COLOR', 'Colour')}
          value={qrcode.barcodeColor}
          error={
            isReadable
              ? undefined
              : t('RESERVATIONS.QR.UNREADABLE', 'Phones can’t read this. It has to be dark on a light ground.')
          }
          onChange={(barcodeColor) => change(style, { qrcode: { ...toJS(qrcode), barcodeColor } })}
        />
        <ColorField
          label={t('RESERVATIONS.QR.GROUND', 'Background')}
          value={qrcode.backgroundColor}
          onChange={(backgroundColor) => change(style, { qrcode: { ...toJS(qrcode), backgroundColor } })}
        />
      </FieldPair>
    </div>
  )
})

function getCtaAlignmentIcon(alignment: string) {
  if (alignment === 'right') return TextAlignEnd
  return alignment === 'center' ? TextAlignCenter : TextAlignStart
}

function sayAlignment(alignment: string): string {
  if (alignment === 'right') return t('RESERVATIONS.QR.RIGHT', 'Text on the right')
  return alignment === 'center'
    ? t('RESERVATIONS.QR.CENTER', 'Text in the middle')
    : t('RESERVATIONS.QR.LEFT', 'Text on the left')
}

/** Begins with that of the organisation, if it has one. */
function useLogo() {
  const [file, setFile] = useState<MediaFile>()
  const { result: ownLogo } = useLoaded(readOwnLogo, (read) => setFile(read ?? undefined))
  const isOwn = !ownLogo || file?.id === ownLogo.id
  return { file, setFile, restoreBrandingLogo: isOwn ? undefined : () => setFile(ownLogo) }
}

async function readOwnLogo(): Promise<MediaFile | null> {
  try {
    const { contentId } = (await themeService.getAccountTheme()).portal.companyLogo ?? {}
    const contentUrl = imagePreview(contentId, RAZEnums.ImageProfile.Small)
    if (!contentId || !contentUrl) return null
    const name = t('RESERVATIONS.QR.LOGO', 'Logo')
    return { id: contentId, name, type: 'image', source: 'library', contentUrl, thumbnailUrl: contentUrl }
  } catch {
    notificationHelper.showError(t('RESERVATIONS.QR.NO_THEME', 'Error getting your account theme. Please try again.'))
    return null
  }
}

/** The phone's app can't print. */
function SaveButton({ places, links }: { places: readonly Resource[]; links: CodeLinks }) {
  const [isSaving, setIsSaving] = useState(false)
  const save = async () => {
    setIsSaving(true)
    try {
      await links.read(places)
      // One after the other: each is a file that the phone writes.
      for (const place of places) await saveCode(place, links.find(place))
      notificationHelper.showSuccess()
    } catch {
      notificationHelper.showError(t('RESERVATIONS.QR.NOT_SAVED', 'Not all codes were saved. Please try again.'))
    }
    setIsSaving(false)
  }
  return (
    <Button loading={isSaving} onClick={() => void save()}>
      {t('RESERVATIONS.QR.SAVE', 'Save {{count | one: # code | other: # codes}}', { count: places.length })}
    </Button>
  )
}
