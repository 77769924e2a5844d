/** As the organisation has written it. It tells the page around it what somebody has answered. */
export const firingForm = `<!doctype html>
<style>
  body { margin: 0; padding: 16px; font: 16px/1.5 system-ui, sans-serif; color: #1f2933 }
  label { display: block; margin-bottom: 16px; font-weight: 600 }
  input, select { display: block; box-sizing: border-box; width: 100%; min-height: 44px; margin-top: 4px; padding: 8px 12px; font: inherit; border: 1px solid #7b8794; border-radius: 8px; background: #fff }
  button { min-height: 48px; padding: 0 24px; font: inherit; font-weight: 600; color: #fff; background: #1f2933; border: 0; border-radius: 24px }
</style>
<form>
  <label>What do you fire?<input name="ware" required></label>
  <label>How hot?<select name="heat"><option>Biscuit, 1000 °C</option><option>Glaze, 1240 °C</option></select></label>
  <button>Send</button>
</form>
<script>
  document.querySelector('form').addEventListener('submit', (event) => {
    event.preventDefault()
    event.stopPropagation()
    const answer = (name, displayName, type) =>
      ({ type, valueType: 'String', name, displayName, value: event.target.elements[name].value })
    parent.postMessage({
      status: 'PASS',
      inputResponses: [answer('ware', 'What do you fire?', 'Text'), answer('heat', 'How hot?', 'Text')],
      customLabels: [],
    }, '*')
  })
</script>`
