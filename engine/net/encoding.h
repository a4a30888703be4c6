#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// Makes any text safe as one value in an address.
std::string PercentEncode(std::string_view text);
/// What is no code stays as it is.
std::string PercentDecode(std::string_view text);

std::string Base64Encode(std::string_view bytes);
/// None when it is no Base64; line breaks and a missing end do no harm.
std::optional<std::string> Base64Decode(std::string_view text);

/// A fingerprint of any bytes, as 64 small hexadecimal digits.
std::string Sha256(std::string_view bytes);

}  // namespace Engine
