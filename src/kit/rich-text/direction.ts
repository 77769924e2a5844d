import { plainTextOf, type RichTextContent } from '~/platform/texts/rich-text'

/** From which side a table is read: that of its first letter. The browser's own "auto" doesn't look into its cells. */
export function directionOf(contents: readonly (RichTextContent | undefined)[]): 'ltr' | 'rtl' | undefined {
  for (const content of contents) {
    const letter = content && /\p{L}/u.exec(plainTextOf(content))?.[0]
    if (letter) return fromTheRight.test(letter) ? 'rtl' : 'ltr'
  }
  return undefined
}

const fromTheRight = /[\p{Script=Arabic}\p{Script=Hebrew}\p{Script=Syriac}\p{Script=Thaana}\p{Script=Nko}]/u
