import * as React from 'react';
import { I18n } from '../../core/texts/I18n';
import { Theme } from '../theme';
import { ConfirmDialog, type ConfirmDialogProps } from './ConfirmDialog';
import { ModalFooter } from './ModalFooter';

const nothing = () => {};

function Dialog(props: ConfirmDialogProps) {
  const [isShown, setShown] = React.useState(true);
  const close = () => setShown(false);
  return <ConfirmDialog enable={isShown} onConfirm={close} onCancel={close} {...props} />;
}

const question = () => ({ title: I18n.t('delete_account'), desc: I18n.t('delete_account_desc') });

export default [
  { name: 'Question, dark', height: 420, render: () => <Dialog {...question()} theme={Theme.Dark} /> },
  { name: 'Question, light', height: 420, render: () => <Dialog {...question()} /> },
  {
    name: 'Everything at once',
    height: 620,
    render: () => (
      <Dialog
        title={I18n.t('delete_account')}
        desc={I18n.t('no_data_common')}
        showSuccess
        showWarn
        linkDesc={I18n.t('btn_open_link')}
        hashTags={['ranked', 'dragonslayers_of_the_north']}
        isCancelPrimary
        theme={Theme.Dark}
      />
    ),
  },
  {
    name: 'Long text scrolls',
    height: 520,
    render: () => (
      <Dialog
        title={I18n.t('permanent_deletion')}
        desc={I18n.t('permanent_deletion_desc').repeat(5)}
        theme={Theme.Dark}
      />
    ),
  },
  {
    name: 'One button',
    height: 240,
    render: () => <Dialog desc={I18n.t('no_data_common')} onCancel={null} theme={Theme.Dark} />,
  },
  {
    name: 'Footer: side by side, disabled, stacked',
    render: () => (
      <>
        <ModalFooter
          theme={Theme.Dark}
          left={I18n.t('btn_cancel')}
          right={I18n.t('btn_save')}
          onLeft={nothing}
          onRight={nothing}
        />
        <ModalFooter
          theme={Theme.Dark}
          left={I18n.t('btn_cancel')}
          right={I18n.t('btn_save')}
          onLeft={nothing}
          onRight={nothing}
          disabled
        />
        <ModalFooter
          theme={Theme.Dark}
          left={I18n.t('btn_keep_account')}
          right={I18n.t('btn_confirm_and_submit')}
          onLeft={nothing}
          onRight={nothing}
          vertical
        />
      </>
    ),
  },
];
