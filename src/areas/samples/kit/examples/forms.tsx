/*
 * Lists the sample form among the examples of fields.
 */
import { SampleForm } from '../../form/sample-form'
import type { KitExample } from '../kit-example'

export const example: KitExample = { group: 'Fields', title: 'Forms', Example: SampleForm }
