/** Renders the payment methods as a radio group. */
function drawWays(box) {
  box.className = 'options'
  box.setAttribute('role', 'radiogroup')
  box.setAttribute('aria-label', '付款方式')
  box.innerHTML = `
    <label class="option">
      <svg width="32" height="32" viewBox="0 0 32 32" aria-hidden="true"><rect fill="#1fb978" width="32" height="32" rx="10"/><path fill="#fff" d="M13 7c-5 0-9 3-9 7 0 2 1 4 3 5l-1 3 4-2c7 1 12-2 12-6s-4-7-9-7z"/><path fill="#d5f5e6" d="M21 14c-4 0-7 2-7 5s4 6 9 5l3 2-1-3c2-1 3-2 3-4 0-3-3-5-7-5z"/></svg>
      <span class="grow">微信支付</span><input type="radio" name="way" value="wechat" checked>
    </label>
    <label class="option">
      <svg width="32" height="32" viewBox="0 0 32 32" aria-hidden="true"><rect fill="#1677ff" width="32" height="32" rx="10"/><path fill="#fff" d="M7 9h16a3 3 0 0 1 3 3v10a3 3 0 0 1-3 3H9a3 3 0 0 1-3-3V10z"/><path fill="#1677ff" d="M19 15h7v5h-7a2.500 2.500 0 0 1 0-5z"/></svg>
      <span class="grow">支付宝</span><input type="radio" name="way" value="alipay">
    </label>`
}

const yuan = (fen) => String(fen / 100)

const chosenWay = () => document.querySelector('[name=way]:checked').value

/** Only Alipay can renew a package. */
function limitWays(sold) {
  const isRenewed = Boolean(sold?.alipay_sign_price)
  document.querySelector('[value=wechat]').closest('label').hidden = isRenewed
  if (isRenewed) document.querySelector('[value=alipay]').checked = true
}

function packageOption({ name, tag = '', note, price }) {
  const label = document.createElement('label')
  label.className = 'option'
  label.innerHTML = `
    <input type="radio" name="package">
    <span class="grow"><b></b> <span class="tag"></span><small style="display: block"></small></span>
    <span class="price"></span>`
  const texts = { b: name, '.tag': tag, small: note, '.price': `¥${yuan(price)}` }
  for (const [part, text] of Object.entries(texts)) label.querySelector(part).textContent = text
  if (!tag) label.querySelector('.tag').remove()
  return label
}

/**
 * Renders the membership packages and the payment methods after `anchor`, and enables the page's `#pay` button.
 * `describe` gives a package's texts and price. `onChoose` gets the selected package, or undefined while there is none.
 */
function drawShop(anchor, { load, describe, onChoose, preselectedId }) {
  anchor.insertAdjacentHTML(
    'afterend',
    `<section class="card" id="shop">
      <h2>选一张卡</h2>
      <div class="options" id="packages" role="radiogroup" aria-label="会员卡"></div>
      <div id="missing" hidden>
        <p class="note">价格没有加载出来。</p>
        <button class="link" id="retry">再试一次</button>
      </div>
    </section>
    <section class="card" id="ways"><h2>怎样付款</h2><div></div></section>`,
  )
  drawWays(byId('ways').lastElementChild)

  function choose(sold) {
    limitWays(sold)
    byId('pay').disabled = !sold
    onChoose(sold)
  }

  async function fill() {
    byId('missing').hidden = true
    const packages = await load().catch(() => [])
    const first = packages.find(({ id }) => String(id) === String(preselectedId)) ?? packages[0]
    const options = packages.map((sold) => {
      const label = packageOption(describe(sold))
      Object.assign(label.querySelector('input'), { checked: sold === first, onchange: () => choose(sold) })
      return label
    })
    byId('packages').replaceChildren(...options)
    byId('missing').hidden = packages.length > 0
    choose(first)
    webViewLoaded()
  }
  byId('retry').onclick = fill
  fill()
}

/** The fields that make an Alipay order sign a renewal for so many yuan, every 30 days. */
function renewalOf(amount) {
  const first = new Date(Date.now() + 30 * 24 * 60 * 60 * 1000)
  const execute_time = [first.getFullYear(), first.getMonth() + 1, first.getDate()].join('-')
  const period_rule_params = { period_type: 'DAY', period: '30', execute_time, single_amount: String(amount) }
  return { product_code: 'CYCLE_PAY_AUTH', agreement_sign_params: { period_rule_params } }
}

/** The app's answer while the server doesn't know of a payment yet. */
const CHECKING = '正在查询支付结果，请稍后'
const codeIn = (text) => {
  const { code, msg } = JSON.parse(text)
  return msg === CHECKING ? CHECKING : code
}

/**
 * Waits for the app's answer to a payment: 1 (paid), -2 (cancelled) or `CHECKING`. The pay service may never respond,
 * so the button comes back.
 */
function awaitPayment(finish) {
  const release = () => {
    byId('pay').disabled = false
  }
  byId('pay').disabled = true
  const silence = setTimeout(release, 3000)
  window.paid = (text) => {
    clearTimeout(silence)
    release()
    finish(codeIn(text))
  }
}

/** Pays with the selected method. `kind` is 1 for a course. `finish` gets the outcome. */
function pay({ title, goods, name, price, renewal }, kind, finish) {
  awaitPayment(finish)
  if (chosenWay() === 'alipay') {
    const goods_detail = [{ goods_id: goods, goods_name: name, quantity: '1', price: yuan(price) }]
    const order = { total_amount: yuan(price), subject: title, product_code: 'QUICK_MSECURITY_PAY', goods_detail }
    startAlipay({ ...order, ...(renewal && renewalOf(renewal)), key: 'paid' }, undefined, kind)
  } else {
    const item = {
      merchant_goods_id: goods,
      wechatpay_goods_id: '1234',
      goods_name: name,
      quantity: 1,
      unit_price: price,
    }
    const detail = { invoice_id: 'wx123', goods_detail: [item] }
    startWechatPay({ description: title, amount: { total: price }, detail, key: 'paid' }, undefined, kind)
  }
}

function outcomeOf(code, thanks) {
  if (code === 1) return thanks
  if (code === CHECKING) return '还没有收到支付结果。先到“我的”里看一看，不要重复付款。'
  return code === -2 ? '没有付款。想好了随时可以再来。' : '这次没有付成，请过一会儿再试。'
}
