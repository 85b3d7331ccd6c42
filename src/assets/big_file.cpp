/*
 * Puts archives together and takes them apart. Both ways follow the header's descriptors in order.
 * After four bytes of version, each file has a tag length of two bytes, the tag, and then as many
 * bytes as packedSize says. serialize fills in packedSize, so the header has to be written out
 * after it, not before.
 */
#include "assets/big_file.h"

#include "assets/compression.h"
#include "platform/lower_case.h"

#include <stdexcept>

namespace {

bool isPicture(const FileDescriptor& descriptor) {
    const std::string extension = lowerCase(descriptor.fileExt);
    return extension == "png" || extension == "jpg" || extension == "gif";
}

const char* sentinel(const FileDescriptor& descriptor) {
    return isPicture(descriptor) ? "IMAGE_FILE" : "PACK_FILE";
}

// Numbers lie with their highest byte first.
std::string number(uint32_t value, int bytes) {
    // The cast to char keeps the lowest eight bits of each shift: 300 in two bytes becomes 1 and
    // 44.
    std::string text;
    while (bytes-- > 0) text += char(value >> 8 * bytes);
    return text;
}

// Reads from front to back and throws rather than go past the end. It refers to the caller's
// string, which has to outlive it.
class Reader {
public:
    explicit Reader(const std::string& bytes) : _bytes(bytes) {}

    std::string bytes(int64_t count) {
        // Compared with what is left, so that no sum can overflow: with 8 of 10 bytes read, a
        // count of 3 is more than 2 and throws.
        if (count < 0 || size_t(count) > _bytes.size() - _place) throw std::out_of_range("it ends too early");
        _place += count;
        return _bytes.substr(_place - count, count);
    }
    uint32_t number(int count) {
        uint32_t value = 0;
        // Without the cast a byte above 127 could widen to a negative number and spoil the higher
        // bits.
        for (const char byte : bytes(count)) value = value << 8 | uint8_t(byte);
        return value;
    }

private:
    const std::string& _bytes;
    size_t _place = 0;
};

}  // namespace

void BigFile::unpack(const std::string& archive, const BigFile_Header& header, const Entry& entry) {
    Reader reader(archive);
    reader.number(4);  // the version: there has been only one
    for (const FileDescriptor& descriptor : header.fileDescriptors) {
        const std::string name = descriptor.fileName + "." + descriptor.fileExt;
        if (reader.bytes(reader.number(2)) != sentinel(descriptor)) {
            throw std::runtime_error("Sentinels do not match for bigfilepacked file" + name);
        }
        std::string bytes = reader.bytes(descriptor.packedSize);
        if (!isPicture(descriptor)) {
            auto unpacked = Compression::unpack(bytes);
            if (!unpacked) throw std::runtime_error(name + " is damaged");
            bytes = std::move(*unpacked);
        }
        entry(descriptor, std::move(bytes));
    }
}

std::string BigFile::serialize(BigFile_Header& header, const std::vector<std::string>& files) {
    std::string archive = number(BigFile_Header::BIGFILE_VERSION, 4);
    for (size_t i = 0; i < files.size(); ++i) {
        // More files than descriptors make this throw.
        FileDescriptor& descriptor = header.fileDescriptors.at(i);
        const std::string packed = isPicture(descriptor) ? files[i] : Compression::pack(files[i]);
        const std::string tag = sentinel(descriptor);
        descriptor.packedSize = int(packed.size());
        archive += number(uint32_t(tag.size()), 2) + tag + packed;
    }
    return archive;
}
