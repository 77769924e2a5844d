import { TextAlignCenter, TextAlignEnd, TextAlignStart } from 'lucide-react'
import { toJS } from 'mobx'
import { observer } from 'mobx-react-lite'
import { IconButton } from '~/kit/buttons/icon-button'
import { TextButton } from '~/kit/buttons/text-button'
import { ColorField } from '~/kit/fields/color-field'
import { Select } from '~/kit/fields/select'
import { TextArea } from '~/kit/fields/text-area'
import { FieldPair } from '~/kit/layout/page-parts'
import { grow, widerStack } from '~/kit/styles/arranging.css'
import { MediaChooser } from '~/parts/uploads/media-chooser'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import * as styles from './print-codes.css'
import { nextAlignment, type PrintStyle } from './print-style'
import type { PrintedLogo } from './printed-logo'

interface FieldsProps {
  style: PrintStyle
  logo: PrintedLogo
  isReadable: boolean
}

/** How the labels look. */
export const PrintStyleFields = observer(function PrintStyleFields({ style, logo, isReadable }: FieldsProps) {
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
          showsWholePicture
          value={logo.file ? [logo.file] : []}
          onChange={([file]) => logo.setFile(file)}
        />
        {logo.restoreBrandingLogo && (
          <TextButton onClick={logo.restoreBrandingLogo}>
            {t('RESERVATIONS.QR.OWN_LOGO', 'Take the organization’s logo')}
          </TextButton>
        )}
      </div>
      <FieldPair>
        <ColorField
          label={t('RESERVATIONS.QR.COLOR', 'Color')}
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
