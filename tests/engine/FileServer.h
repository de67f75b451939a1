#pragma once
#include "platform/network/TcpServer.h"
#include "platform/storage/Bytes.h"
#include "platform/text/Text.h"
#include <condition_variable>
#include <map>
#include <mutex>

// A local web server for files.
class FileServer {
public:
    FileServer() : server(IpAddress::Loopback(), 0, [this](TcpStream stream) { Answer(stream); }) {}
    std::string Address() const { return "http://127.0.0.1:" + ToText(server.Port()); }

    void Put(const std::string& path, Bytes bytes) {
        std::lock_guard lock(mutex);
        files[path] = std::move(bytes);
    }
    void Put(const std::string& path, std::string_view text) { Put(path, ToBytes(text)); }
    // For the next requests, only half of the file is sent before the connection closes.
    void Break(int questions) {
        std::lock_guard lock(mutex);
        broken = questions;
    }
    // While true, requests are accepted but get no response.
    void Hold(bool on) {
        std::lock_guard lock(mutex);
        isHeld = on;
        released.notify_all();
    }
    std::string Asked() { // paths requested since the last call, in order
        std::lock_guard lock(mutex);
        return std::exchange(asked, "");
    }

private:
    void Answer(TcpStream& stream) {
        NetError fault;
        std::string question;
        uint8_t byte[1];
        while (!question.ends_with("\r\n\r\n") && stream.Read(byte, 5, fault) == 1)
            question += static_cast<char>(byte[0]);
        std::string path = question.substr(4, question.find(" HTTP") - 4);
        Bytes bytes;
        bool isCut = false;
        {
            std::unique_lock lock(mutex);
            asked += path + " ";
            released.wait(lock, [this] { return !isHeld; });
            if (!files.contains(path))
                return;
            bytes = files[path];
            isCut = broken > 0 && broken-- > 0;
        }
        std::string head = "HTTP/1.1 200 OK\r\nContent-Length: " + ToText(bytes.size()) + "\r\n\r\n";
        stream.Write(AsBytes(head), 5, fault);
        if (isCut)
            bytes.resize(bytes.size() / 2);
        stream.Write(bytes, 5, fault);
    }

    std::mutex mutex;
    std::map<std::string, Bytes> files;
    std::string asked;
    int broken = 0;
    bool isHeld = false;
    std::condition_variable released;
    TcpServer server; // last member: it must stop first
};
