import { memo } from 'react'
import type { Resource } from '~/data/reservations/places/resource'
import QrCode from '~/kit/media/qr-code'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import type { CodeLinks } from './code-links'
import * as styles from './code-sheet.css'
import type { PrintStyle } from './print-style'
import type { CodeSheet, SheetLayout } from './sheet-layout'

export interface SheetLook {
  layout: SheetLayout
  style: PrintStyle
  /** Address of the logo's picture. */
  logo?: string
}

interface Props extends SheetLook {
  sheet: CodeSheet
  links: CodeLinks
}

/** A page of labels. Whoever sticks them on the doors reads on each where it belongs. */
export const CodeSheetPage = memo(function CodeSheetPage({ sheet, links, ...look }: Props) {
  const { width, height, columns, rows } = look.layout
  const sizes = measureLabel(look)
  return (
    <div
      className={styles.sheet}
      style={{
        '--width': width,
        '--height': height,
        '--columns': columns,
        '--rows': rows,
        '--code': sizes.code,
        '--text': sizes.text,
      }}
    >
      {sheet.resources.map((place) => (
        <Label key={place.id} place={place} link={links.find(place)} {...look} />
      ))}
    </div>
  )
})

/** In millimetres. */
function measureLabel({ layout: { width, height, columns, rows, isCodesOnly }, style: { size } }: SheetLook) {
  const [labelWidth, labelHeight] = [width / columns, height / rows]
  const text = Math.min(labelHeight / 13, 8)
  const code = isCodesOnly
    ? Math.min(labelWidth - 4, labelHeight - 6 - 2.4 * text)
    : Math.min(labelHeight - 4, labelWidth / 2) * (size === 'small' ? 0.75 : 1)
  return { text, code }
}

function Label({ place, link, layout, style, logo }: SheetLook & { place: Resource; link: string }) {
  const { name, floorName, networkName } = place
  const { barcodeColor, backgroundColor } = style.qrcode
  const code = (
    <QrCode
      text={link}
      label={t('RESERVATIONS.QR.CODE_OF', 'QR code of {{name}}', { name })}
      color={barcodeColor}
      ground={backgroundColor}
      className={styles.code}
    />
  )
  const belonging = (
    <div>
      <div className={styles.name}>{name}</div>
      <div className={styles.site}>{listFacts([floorName, networkName])}</div>
    </div>
  )
  if (layout.isCodesOnly) {
    return (
      <div className={styles.codeAlone}>
        {code}
        <div className={styles.words}>{belonging}</div>
      </div>
    )
  }
  return (
    <div className={styles.label}>
      {code}
      <div className={styles.besideCode} style={{ textAlign: style.callToAction.textAlign }}>
        {logo && (
          <div>
            <img className={styles.logo} src={logo} alt="" />
          </div>
        )}
        {style.callToActionText && <div className={styles.callToAction}>{style.callToActionText}</div>}
        {belonging}
      </div>
    </div>
  )
}
