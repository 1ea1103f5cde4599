/*
 * Holds the wording of Taiwan's update notes, as plain data for the regional generator. The keys
 * under `what` and `units` are the kinds of change that balance.ts makes, and those under
 * `classes` are the English display names that it puts in `owner`, so both have to match it
 * exactly. Each section pairs a heading with its possible lines.
 */
import type { Region } from "./regional";

/** Taiwan's own board. */
export const TAIWAN: Region = {
  board: "update_zh",
  // Thursdays, 10:00 in Taipei.
  first: Date.UTC(2025, 10, 20, 2),
  // Prints the month as it comes, so it has to count from 1: 11 and 20 give "11月20日 更新公告".
  title: (month, day) => `${month}月${day}日 更新公告`,
  greeting: "大家好，我們是VAEL 2。",
  opening: "本週例行維護後的更新內容如下。",
  thanks: "謝謝。",
  balance: {
    title: "職業",
    heads: ["職業", "技能", "項目", "變更前", "變更後"],
    what: { cooldown: "冷卻時間", mp: "消耗 MP", range: "射程", damage: "傷害" },
    units: { cooldown: " 秒", mp: "", range: " 公尺", damage: "%" },
    classes: {
      Gladiator: "角鬥士",
      Templar: "聖衛",
      Assassin: "刺客",
      Ranger: "遊俠",
      Sorcerer: "術士",
      Spiritmaster: "靈使",
      Cleric: "祭司",
      Chanter: "詠唱者",
    },
  },
  sections: [
    [
      "副本",
      [
        "首領離開戰鬥區域後，生命值會在 10 秒內逐漸恢復，不再立即全滿。",
        "修正獎勵寶箱有時出現在牆內的問題。",
        "隊長斷線時不再扣除隊員的入場次數。",
        "最後一名首領前新增一處復活點。",
        "限制時間由 18 分鐘延長為 20 分鐘。",
      ],
    ],
    [
      "介面",
      [
        "倉庫中的相同材料可以一次合併。",
        "地圖可以只顯示想看的採集物。",
        "好友名單可依最後上線時間排序。",
        "一次最多可領取 50 封信件。",
        "飛行時也能移動聊天視窗。",
      ],
    ],
    [
      "活動",
      [
        "慶典的鑰匙會在每日重置時發放。",
        "煙火改為整點準時開始。",
        "週末期間每日副本的經驗值加倍。",
      ],
    ],
    [
      "問題修正",
      [
        "修正拍賣場搜尋結果重複顯示的問題。",
        "修正拒絕組隊邀請後通知仍未消失的問題。",
        "修正坐下時角色陷入椅子的問題。",
        "修正雨停之後仍聽得見雨聲的問題。",
        "修正染色披風在傳送後變色的問題。",
      ],
    ],
  ],
};
