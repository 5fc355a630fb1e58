/*
 * Japanese text for the developer section, chiefly the life of an access token: creating, copying,
 * enabling, disabling and deleting it. Confirmation texts spell out the consequence before the
 * action, and the failure texts for updating and deleting tell the user to check whether the token
 * is selected for a webhook.
 */
import type english from '../en/developer';
import type { Translation } from '../translation';

/**
 * copyWarning and closeUncopiedDescription both say the token can't be shown later, so they have
 * to keep agreeing if either is reworded. Disabling reads as reversible, since enableDescription
 * says requests are allowed again, whereas deleteDescription says the step can't be undone. Both
 * warnings ask the user to pick another webhook token first, because the old one stops working. In
 * createdOn the date comes before に作成, following Japanese word order.
 */
export default {
  title: '開発者向け',
  entryDescription: 'CLI、MCP、API用のトークン',
  signInDescription: 'アクセストークンを管理するにはログインしてください。',
  tokens: {
    title: 'アクセストークン',
    description: 'CLIやAPIで使うトークンを\n作成、管理します。',
    usage:
      'アクセストークンは、Sonivex CLI、MCPクライアント、Open APIとの接続に使います。Enterpriseをご利用の場合は、同じトークンをEnterprise Processing APIでも使えます。',
    newToken: '新しいトークン',
    emptyTitle: 'アクセストークンはありません',
    emptyDescription: 'APIと連携する準備ができたら、トークンを作成してください。',
    generateToken: 'トークンを作成',
    untitled: '名前のないトークン',
    active: '有効',
    disabled: '無効',
    createdOn: '{{date}}に作成',
    enable: '有効にする',
    disable: '無効にする',
    delete: '削除',
    enableTitle: 'アクセストークンを有効にしますか？',
    enableDescription: 'このトークンを使ったAPIリクエストが、再び許可されます。',
    disableTitle: 'アクセストークンを無効にしますか？',
    disableDescription:
      'このトークンはすぐに使えなくなります。必要な場合は、先にEnterprise Webhook用の別のトークンを選んでください。',
    deleteTitle: 'アクセストークンを削除しますか？',
    deleteDescription:
      'この操作は取り消せません。必要な場合は、先にEnterprise Webhook用の別のトークンを選んでください。',
    updateFailed: 'アクセストークンを更新できませんでした。Enterprise Webhookで選択されていないか確認してください。',
    deleteFailed: 'アクセストークンを削除できませんでした。Enterprise Webhookで選択されていないか確認してください。',
    createTitle: '新しいトークンを作成',
    nameLabel: 'トークン名',
    namePlaceholder: '例：本番環境の連携',
    generate: '作成',
    generateFailed: 'アクセストークンを作成できませんでした',
    copyWarning: 'このアクセストークンを今すぐコピーしてください。あとからは表示できません。',
    copy: 'トークンをコピー',
    copied: 'コピーしました',
    closeUncopiedTitle: 'コピーせずに閉じますか？',
    closeUncopiedDescription:
      'このトークンはあとから表示できません。無効にして、新しいトークンを作成することはできます。',
    closeAnyway: '閉じる',
    docs: {
      cli: 'Sonivex CLI',
      mcp: 'MCPクライアント',
      openApi: 'Open API',
      enterpriseApi: 'Enterprise API',
    },
  },
} satisfies Translation<typeof english>;
