import { distributionStore, getSaleDistribution } from '../../api/sales'
import { field } from '../../components/form_builder/fields'
import { TextField } from '../../toolkit/form/text_field'
import { quantityPage } from './quantity_page'

/** Ships some of an order. */
export const SaleDistributionPage = quantityPage('SaleDistribution', {
  title: '配货',
  load: getSaleDistribution,
  store: distributionStore,
  open: ['isall', '该订单已配货齐全'],
  done: 'exist',
  wanted: 'demand',
  person: ['Send Out', '请选择发货人'],
  fields: [field('address', <TextField enterKeyHint="done" />, { label: '发货地址', missing: '请填写发货地址' })],
})
