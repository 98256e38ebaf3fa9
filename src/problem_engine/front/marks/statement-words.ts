/**
 * Words of Vietnamese statements beside those of geometry, for texts that are typed without marks. One word without its marks stands
 * for several ("day": dây, đáy, dạy), so the phrases tell which it is where the most frequent one is wrong.
 */
export const STATEMENT_PHRASES =
  "tọa độ, khẳng định, trụ đứng, đôi một, trùng với, tuyến chung, xung quanh, vì sao, mệnh đề, nhỏ nhất, quả " +
  "bóng, độ dương, lăng trụ đứng, gốc tọa, tiếp tuyến chung, thứ nhất, đạt giá trị, trong tam giác, gấp đôi, một " +
  "con, cột cờ, hải đăng, bóng đèn, ô cửa sổ, phần tư, kết quả, cùng lúc, căn phòng, đã cho, hoành độ, góc chung, so với, " +
  "nón có đỉnh, hàng phần, đặt tại, cùng chiều, con kiến, hãy tìm, hộp quà, mặt bàn, vệ tinh, chiếc đèn, nhìn thấy, bờ " +
  "sông, giác lồi, tròn đáy, gốc tọa độ, thẳng đứng, chung của, toàn phần, cùng tâm, dương và, hãy tính, tứ giác lồi, " +
  "khối cầu, ngắn nhất, không đổi, bên trái, với mọi, phủ sóng, đặt hệ, đường tròn đáy, đồ thị, oxyz có gốc, " +
  "chiếc thang, lớn nhất, đặt ở, cột đèn, trùng tia, phẳng đáy, tung độ, nào đúng, phân biệt, hình nón có, về cùng một, " +
  "dương của, kẻ từ, hình quạt, bát diện, tam diện, nhị diện, góc nhị diện, góc bẹt, phụ nhau, bù nhau, kề nhau, so le " +
  "trong, đồng vị, trong cùng phía, chân đường cao, cùng bờ, tùy ý, độ lớn, sđ cung, mỗi cạnh, các cạnh, cạnh kề, số đo " +
  "góc, đúng hay, là đúng, đúng với, chứng tỏ, mặt nước, mặt đất, mặt sàn, mặt biển, bức tường, nền nhà, trần nhà, gấp ba, gấp hai, phần trăm, cùng nằm, cùng thuộc một";

/**
 * Words are parted by one space, and `USUAL_PHRASES` splits on just that, so each string piece but
 * the last must end in a space or two words fuse. They come last there and the first phrase of a
 * key wins, so a word here never displaces an earlier one with the same unmarked form. Longer runs
 * are tried first: "goc chung" becomes "góc chung", while a "chung" that no longer phrase covers
 * becomes "chứng". "đáy", "dây", "độ" and "đó" are absent as single words: any of them would
 * settle "day" or "do" before `byNeighbours` weighs the surroundings.
 */
export const STATEMENT_WORDS =
  "bao bay biến biểu bán bánh bình bóng bù bất bẹt bể bị bởi bức cao chia chiếc chiếu chuyển chuẩn chéo chính chóp chạm " +
  "chạy chỉ chọn chứa chứng chữ cuối cách cái cáp cây còn công côsin căng cả cắm cọc cột cụt cứu cự diện dài dán dạng " +
  "dầm dựa elip gian giao giá giác giữ gì gương gần gồm gỗ hay hiện hiệu hoành hoặc hypebol hàm hàng hành hơn hướng hệ " +
  "học hỏi hồ khoảng khít khẳng khối kia kilômét kim kiện kéo kì kính kết liên luôn làm lăng lượt lại lần lập lều lớn " +
  "lớp lời lục minh mà mái máy mãn mép mét mô mười mệnh neo ngang ngay ngôi ngũ người ngược ngắn ngọn nhiêu nhà nhìn " +
  "như nhận nhật nhị nhỏ nào nón nước nếu nền parabol pháp phát phân phép phòng phương phải phễu phủ quan quanh quay " +
  "quy quãng quạt ra rõ rồi rộng sai sang sao sau sinh song suy sàn sánh sát số sợi ta tan tang tham thay theo thiết " +
  "thoi thuyền tháp thân thêm thể thỏa tia tiên tiêu tiếp toàn treo trung trình trí trượt trại trạm trả trần trụ trục " +
  "tung tuyến tàu tên tích tường tất tắc tỉ tọa tỏ tổng vectơ viết vành vào vòm vòng vùng vị xe xoay xuất xác xét " +
  "xúc xạ xứng âm đa đi điều đơn được đất đầu đối đồng ứng";
