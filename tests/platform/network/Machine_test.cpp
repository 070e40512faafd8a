#include "platform/network/Machine.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include "PortReserve.h"

namespace {

TEST(Machine, UnPortTenuParCeProgramme) {
    PortReserve reserve;
    for (auto [type, port] : {std::pair(SOCK_STREAM, reserve.Numero()), {SOCK_DGRAM, 0}}) {
        int prise = socket(AF_INET, type, 0), partage = type == SOCK_STREAM;
        setsockopt(prise, SOL_SOCKET, SO_REUSEADDR, &partage, sizeof partage);
        sockaddr_in adresse = {
            .sin_family = AF_INET, .sin_port = htons(port), .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
        socklen_t taille = sizeof adresse;
        ASSERT_EQ(bind(prise, reinterpret_cast<sockaddr*>(&adresse), taille), 0);
        ASSERT_TRUE(type == SOCK_DGRAM || listen(prise, 1) == 0);
        getsockname(prise, reinterpret_cast<sockaddr*>(&adresse), &taille);
        auto module = type == SOCK_STREAM ? ModuleProprietairePortTcp : ModuleProprietairePortUdp;
        EXPECT_EQ(module(ntohs(adresse.sin_port)), u"test_platform");
        close(prise);
        EXPECT_EQ(module(ntohs(adresse.sin_port)), u"");
    }
}

}  // namespace
