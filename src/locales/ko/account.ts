/*
 * Korean text for managing an account: the nickname, a password reset by email and permanent
 * deletion.
 */
import type english from '../en/account';
import type { Translation } from '../translation';

/**
 * resetSentTo puts the noun 주소 after {{email}}, so the particle 로 is right whatever the address
 * ends in. deleteBlocked isn't a general failure like deleteFailed: it names the step that must
 * come first, leaving the Enterprise organisation.
 */
export default {
  title: '계정',
  signInDescription: 'Sonivex 계정을 관리하려면 로그인하세요.',
  profile: '프로필',
  profileDescription: 'Sonivex에 표시되는 이름을 바꿉니다. 이메일은 바꿀 수 없습니다.',
  nickname: '닉네임',
  password: '비밀번호',
  passwordDescription: '이메일 인증으로 비밀번호를 바꾸거나 만듭니다.',
  resetPassword: '비밀번호 재설정 이메일 보내기',
  resetSentTo: '{{email}} 주소로 보냅니다',
  resetSentTitle: '받은편지함을 확인하세요',
  resetSentDescription: '이메일의 안내에 따라 계속하세요.',
  resetFailed: '재설정 이메일을 보내지 못했습니다',
  dangerZone: '계정 삭제',
  deleteDescription: '계정과 관련 데이터를 모두 영구적으로 삭제합니다.',
  deleteAccount: '계정 삭제',
  confirmEmail: '이메일 다시 입력',
  deleteConfirmTitle: '계정을 영구적으로 삭제할까요?',
  deleteConfirmDescription: 'Sonivex 계정과 서버의 관련 데이터가 영구적으로 삭제됩니다. 되돌릴 수 없습니다.',
  deleteFailed: '이 계정을 삭제하지 못했습니다',
  deleteBlocked: '계정을 삭제하려면 먼저 Enterprise 조직에서 탈퇴하세요',
} satisfies Translation<typeof english>;
