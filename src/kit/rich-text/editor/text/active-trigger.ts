import { type EditorState, TextSelection } from 'prosemirror-state'
import { findAddresses } from '~/platform/texts/addresses-in-text'
import { entityType } from '../schema'
import type { TextRange } from '../tracked-ranges'

export interface TriggerOptions {
  /** "@" or "#". */
  trigger: string
  /** What is searched for may have several words, like names. */
  supportWhitespace?: boolean
  supportDot?: boolean
}

/** From the trigger to the caret. */
export interface ActiveTrigger extends TextRange {
  /** What was typed behind the trigger. */
  query: string
}

/**
 * What somebody is searching for with "@han" right before the caret. In "maya@pellandry" and in addresses there is no trigger,
 * and Japanese needs no blank before one.
 */
export function findActiveMentionTrigger(state: EditorState, options: TriggerOptions): ActiveTrigger | undefined {
  const { selection } = state
  if (!(selection instanceof TextSelection) || !selection.empty) return undefined
  const { $head, head } = selection
  const text = $head.parent.textBetween(0, $head.parentOffset, '', '\n')
  const found = patternOf(options).exec(text)
  if (!found) return undefined
  const start = head - text.length
  const isTaken =
    state.doc.rangeHasMark(start + found.index, head, entityType) ||
    findAddresses(text).some(({ offset, length }) => offset <= found.index && found.index < offset + length)
  return isTaken ? undefined : { from: start + found.index, to: head, query: found[1] ?? '' }
}

/** Latin letters with all their accents, Cyrillic, Arabic and others up to U+1EF9, Japanese, Korean and Chinese. */
const letters = 'A-Za-z0-9_\\-\\u00C0-\\u1EF9\\u3005\\u3006\\u3040-\\u30FF\\u3130-\\u318F\\u4E00-\\u9FA5\\uAC00-\\uD7A3'

function patternOf({ trigger, supportWhitespace = false, supportDot = false }: TriggerOptions): RegExp {
  const word = `[${letters}${supportDot ? '.' : ''}]`
  // No name has more than four words, and whoever goes on writes a sentence.
  const query = supportWhitespace ? `(?:${word}+(?:\\s${word}+){0,3}\\s?)?` : `${word}*`
  return new RegExp(`(?<![A-Za-z0-9.\\u00C0-\\u024F])${escape(trigger)}(${query})$`)
}

const escape = (text: string) => text.replaceAll(/[\\^$.*+?()[\]{}|]/g, '\\$&')
