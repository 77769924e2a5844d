/*
 * Shows the sample form by itself, adding no state or props.
 */
import { SampleForm } from '../form/sample-form'

/** Forms. */
export default function LayoutSamplesControler1Edit() {
  return <SampleForm />
}
