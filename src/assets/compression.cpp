/*
 * Packs and unpacks whole strings in memory with zlib.
 */
#include "assets/compression.h"

#include <zlib.h>

std::string Compression::pack(const std::string& bytes) {
    // The most that the result can take; compress2 then sets size to the real length.
    uLongf size = compressBound(bytes.size());
    std::string packed(size, '\0');
    compress2(reinterpret_cast<Bytef*>(packed.data()), &size, reinterpret_cast<const Bytef*>(bytes.data()),
              bytes.size(), Z_BEST_COMPRESSION);
    packed.resize(size);
    return packed;
}

std::optional<std::string> Compression::unpack(const std::string& packed) {
    z_stream stream{};
    if (inflateInit(&stream) != Z_OK) return {};
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(packed.data()));
    stream.avail_in = uInt(packed.size());

    std::string bytes;
    char part[1 << 16];
    int state = Z_OK;
    // Goes on in parts of 64 KiB, since the full size isn't known here. Input that is cut or
    // damaged ends in another state than Z_STREAM_END and gives nothing, not even the part already
    // unpacked.
    while (state == Z_OK) {
        stream.next_out = reinterpret_cast<Bytef*>(part);
        stream.avail_out = sizeof part;
        state = inflate(&stream, Z_NO_FLUSH);
        bytes.append(part, sizeof part - stream.avail_out);
    }
    inflateEnd(&stream);
    if (state != Z_STREAM_END) return {};
    return bytes;
}
