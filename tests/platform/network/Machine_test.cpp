#include "platform/network/Machine.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <unistd.h>

namespace {

TEST(Machine, UnPortTenuParCeProgramme) {
    for (int type : {SOCK_STREAM, SOCK_DGRAM}) {
        int prise = socket(AF_INET, type, 0);
        sockaddr_in adresse = {
            .sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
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
