/*
 * Makes a proxy that answers every call from a peer with an exception, whatever the method or
 * request.
 */
#include "transport/services/ProxyServiceLocal.h"

TEXTE_TRADUISIBLE(ProxyServiceLocal, InvocationInterdite,
                  u"L'invocation à distance n'est pas autorisée pour ce type de service");

REALISER_CLASSE(TProxyServiceLocal)

Octets TProxyServiceLocal::InvoquerLocalement(Integer, const Ref<IInterface>&, VueOctets) {
    throw Exception(RS_InvocationInterdite);
}
