import {
  borderWidths,
  colors,
  fontFamilies,
  fontSizes,
  fontWeights,
  lineHeights,
  radii,
  shadows,
  spacings,
} from '~/kit/styles/tokens'

/** Gives dialogs the console's look in whatever page they stand: older pages know nothing of its styles. */
export function dress({ head }: Document): void {
  if (head.querySelector(`#${styleId}`)) return
  const values = getComputedStyle(document.documentElement)
  const style = head.ownerDocument.createElement('style')
  style.id = styleId
  style.textContent = look.replaceAll(/var\((--[\w-]+)\)/g, (_, token: string) => values.getPropertyValue(token))
  head.append(style)
}

const styleId = 'overlay-look'

const look = `
  .slickBoxOverlay { inset: 0 }
  .OverlayBox {
    position: absolute;
    translate: -50% -50%;
    box-sizing: border-box;
    width: max-content;
    max-width: calc(100vw - 2 * ${spacings.s8});
    overflow: hidden;
    border-radius: ${radii.xl};
    background: ${colors.neutral0};
    box-shadow: ${shadows.xl};
    color: ${colors.neutral900};
    font: ${fontWeights.regular} ${fontSizes.bodyMd} / ${lineHeights.regular} ${fontFamilies.regular};
  }
  .OverlayBox iframe { display: block; max-width: calc(100vw - 2 * ${spacings.s8}); max-height: calc(100vh - 80px); border: 0 }
  .OverlayBox > button {
    display: block;
    margin-inline-start: auto;
  }
  .OverlayBox button {
    min-width: 44px;
    min-height: 44px;
    padding-inline: ${spacings.s20};
    border: 0;
    border-radius: ${radii.full};
    background: transparent;
    color: ${colors.brand1};
    font: inherit;
    font-weight: ${fontWeights.bold};
    cursor: pointer;
  }
  .OverlayBox button:focus-visible { outline: ${borderWidths.fat} solid ${colors.brand1}; outline-offset: -4px }
  .OverlayBox #btn_OK { background: ${colors.brand1}; color: ${colors.neutral0} }
  .OverlayBox #btn_OK:focus-visible { outline-offset: 2px }
  .OverlayBox[role=alertdialog] { width: 420px; padding: ${spacings.s24} }
  @media (max-width: 667px) {
    .OverlayBox[role=dialog] {
      position: fixed;
      inset: auto 0 0 !important;
      translate: none;
      width: 100%;
      max-width: none;
      border-radius: ${radii.xl} ${radii.xl} 0 0;
    }
    .OverlayBox[role=dialog] iframe { width: 100% !important; max-width: none }
  }
  .OverlayBox .msgHeader { margin: 0 0 ${spacings.s12}; font-size: ${fontSizes.heading4} }
  .OverlayBox .msgHeaderError { color: ${colors.negative} }
  .OverlayBox footer { display: flex; justify-content: end; gap: ${spacings.s8}; margin-block-start: ${spacings.s24} }
`
