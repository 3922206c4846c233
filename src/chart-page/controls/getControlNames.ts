/**
 * Picks the words for the icon-only controls by language code. Every language is a row of four
 * strings whose order the tuple type fixes, and the function returns the chosen row as an object
 * with named fields.
 */
type Names = readonly [crosshair: string, close: string, newOrder: string, remove: string];

const ENGLISH: Names = ['Crosshair', 'Close', 'Create new order', 'Remove'];

const NAMES: Record<string, Names> = {
  ar: ['مؤشر التقاطع', 'إغلاق', 'إنشاء أمر جديد', 'إزالة'],
  de: ['Fadenkreuz', 'Schließen', 'Neue Order erstellen', 'Entfernen'],
  es: ['Cursor en cruz', 'Cerrar', 'Crear orden', 'Eliminar'],
  it: ['Mirino', 'Chiudi', 'Crea nuovo ordine', 'Rimuovi'],
  mn: ['Хэрээс заагч', 'Хаах', 'Шинэ захиалга үүсгэх', 'Устгах'],
  pt: ['Cursor em cruz', 'Fechar', 'Criar nova ordem', 'Remover'],
  th: ['เส้นเล็งกราฟ', 'ปิด', 'สร้างคำสั่งใหม่', 'ลบ'],
  vi: ['Con trỏ chữ thập', 'Đóng', 'Tạo lệnh mới', 'Xóa'],
  zh: ['十字光标', '关闭', '新建订单', '移除'],
  'zh-TW': ['十字線', '關閉', '建立新委託', '移除'],
};

/** What a screen reader calls the controls that show only an icon. No message brings these words. */
export const getControlNames = (language: string) => {
  // The whole code goes first, so "zh-TW" finds its own row, while "de-AT" falls back to "de" and
  // "fr" to English.
  const [crosshair, close, newOrder, remove] = NAMES[language] ?? NAMES[language.slice(0, 2)] ?? ENGLISH;
  return { crosshair, close, newOrder, remove };
};
