/*
 * Checks the defaults that Initialiser gives the configuration block, one of which depends on the
 * day, and the prefix that loses its plus when set.
 */
#include "objects/parameters/ParametresSy_Configuration.h"

#include <gmock/gmock.h>

#include "TemoinDeBloc.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

namespace {

TEST(ParametresConfiguration, ParDefaut) {
    HorlogeArretee horloge(EncoderDate(2024, 9, 2) + 0.5);
    TParametresConfiguration configuration;
    auto temoin = CreerUnique<TTemoinDeBloc>(configuration);
    configuration.Initialiser();
    EXPECT_EQ(configuration.NomFichierCompletHTML.Get(), u"\\Dossier_HTML\\Base 2013\\index.htm");
    // The day of the stopped clock without its half day: 45537 is 2 September 2024.
    EXPECT_EQ(configuration.DatesFormateursDebut, 45'537);
    EXPECT_EQ(configuration.IndicatifSMSDefaut.Get(), u"+33");
    EXPECT_TRUE(configuration.GestionParEleves);
}

TEST(ParametresConfiguration, UnIndicatifPerdSonPlus) {
    TParametresConfiguration configuration;
    auto temoin = CreerUnique<TTemoinDeBloc>(configuration);
    configuration.IndicatifSMSDefaut = u"+32";
    EXPECT_EQ(configuration.IndicatifSMSDefaut.Get(), u"32");
    temoin->Entendu();
    // The value is compared once the plus is gone, so a second +32 equals the stored 32.
    configuration.IndicatifSMSDefaut = u"+32";
    EXPECT_THAT(temoin->Entendu(), testing::ElementsAre());
}

}  // namespace
