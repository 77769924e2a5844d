import { button, category, size } from '~/kit/buttons/button.css'

// Health questions that a frame shows while somebody books a place. An organisation may write its own page: all that
// counts is that each `answers` holds one `symptoms-yes` and one `symptoms-no`.

document.addEventListener('change', ({ target }) => {
  if (target instanceof HTMLInputElement && target.closest('.answers')) void onAnswer(target)
})

async function onAnswer(answer: HTMLInputElement): Promise<void> {
  const others = [...(answer.closest('.answers')?.querySelectorAll('input') ?? [])].filter((one) => one !== answer)
  others.forEach((other) => (other.checked = false))

  if (answer.matches('.symptoms-yes')) {
    if (await confirmSymptoms()) report('FAIL')
    else answer.checked = false
  } else if (!document.querySelector('.symptoms-no:not(:checked)')) {
    console.info('Form completed')
    report('PASS')
  }
}

/** Tells the page around the frame, whose origin only the browser knows: it may be the phone app's. */
function report(status: 'PASS' | 'FAIL'): void {
  const referrer = document.referrer ? new URL(document.referrer).origin : window.location.origin
  window.parent.postMessage({ status }, window.location.ancestorOrigins?.[0] ?? referrer)
}

/** Not the browser's own question, since some never show that in a frame. */
function confirmSymptoms(): Promise<boolean> {
  const dialog = document.createElement('dialog')
  dialog.setAttribute('aria-labelledby', 'question')
  dialog.innerHTML = `
    <form method="dialog">
      <p id="question">
        By answering "Yes" your reservation will automatically canceled. Are you sure you want to continue?
      </p>
      <button class="${button} ${size.large} ${category.blind}">Go back</button>
      <button class="${button} ${size.large} ${category.destructive}" value="yes">Continue</button>
    </form>`
  document.body.append(dialog)
  dialog.showModal()
  return new Promise((resolve) => {
    dialog.addEventListener('close', () => {
      dialog.remove()
      resolve(dialog.returnValue === 'yes')
    })
  })
}
